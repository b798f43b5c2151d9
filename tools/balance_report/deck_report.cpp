#include "balance_report/deck_report.h"

#include <algorithm>
#include <cstdio>
#include <functional>
#include <map>

#include "cards/catalogue/card_factory.h"
#include "cards/catalogue/card_identity.h"
#include "core/constants/game_constant_data.h"
#include "data/player_runtime_data.h"
#include "engine/base/random.h"
#include "modes/endless/endless_gameplay.h"
#include "records/ids/card_ids.h"
#include "records/ids/endless_constants.h"

namespace {

using enum CardId;

// Gives the kinds and rarities: three epic friends, two legendary ones, a rare neutral and two common ones.
const Deck Pattern = {FrdGrabDriver,  FrdNerd,         FrdStudentGirl,    MsiaBoss,
                      MsiaMusangKing, MsiaCongkakGirl, MsiaSlipperAuntie, MsiaAngpauBoy};

// For each card the one that he chooses among those of its rarity and kind, from the worlds that he has reached.
Deck Twin(const Deck& deck, int bestStage, const std::function<CardId(const Deck&)>& choose) {
  const CardFactory& catalogue = CardFactory::Instance();
  Deck twin;
  for (const CardId model : deck) {
    Deck others;
    for (const CardId id : CardIdentity::NormalCardPool()) {
      const int opensAt = GameConstantData::GetWorldUnlockIndex(catalogue.GetFaction(id));
      if (opensAt > EndlessConstants::GetIndexByStage(bestStage) || std::ranges::count(twin, id) > 0) continue;
      const bool isSameKind = CardIdentity::IsFriend(id) == CardIdentity::IsFriend(model);
      if (isSameKind && catalogue.GetRarity(id) == catalogue.GetRarity(model)) others.push_back(id);
    }
    twin.push_back(others.empty() ? model : choose(others));
  }
  return twin;
}

// The stages at which runs stalled: all of them, and those with each card.
class Experience {
 public:
  void Add(const Deck& deck, int stage) {
    all.Add(stage);
    for (const CardId id : deck) byCard[id].Add(stage);
  }
  double Mean() const { return all.stages / all.runs; }
  // By how many stages the card did better than the mean. A card that was seldom played has proved little.
  double Merit(CardId id) {
    constexpr int Doubt = 2;
    return (byCard[id].stages - byCard[id].runs * Mean()) / (byCard[id].runs + Doubt);
  }

 private:
  struct Sum {
    double stages = 0;
    int runs = 0;
    void Add(int stage) {
      stages += stage;
      ++runs;
    }
  };
  Sum all;
  std::map<CardId, Sum> byCard;
};

}  // namespace

int PlayUntilStall(uint64_t seed, const ScriptedPlayer::Rules& rules) {
  ScriptedPlayer player(seed, rules);
  player.Begin();
  while (!player.IsStuck()) player.Play(1);
  return player.Mode().StageId();
}

DeckWorth CompareDecks(int runs, uint64_t seed, ScriptedPlayer::Rules rules, const StallListener& stalled) {
  rules.prestiges = false;
  const Deck given = rules.deck;
  Random whim(seed);
  const auto play = [&](const std::function<Deck()>& nextDeck) {
    Experience experience;
    for (int run = 0; run < runs; ++run) {
      rules.deck = nextDeck();
      const int stage = PlayUntilStall(seed++, rules);
      experience.Add(rules.deck, stage);
      stalled(stage, rules.deck);
    }
    return experience;
  };
  const auto any = [&](const Deck& cards) { return whim.Pick(cards); };
  Experience careless = play([&] { return Twin(given.empty() ? Pattern : given, rules.bestStage, any); });

  const auto best = [&](const Deck& cards) {
    return std::ranges::max(cards, {}, [&](CardId id) { return careless.Merit(id); });
  };
  const Deck deck = given.empty() ? Twin(Pattern, rules.bestStage, best) : given;
  return {.built = play([&] { return deck; }).Mean(), .careless = careless.Mean()};
}

void ReportDecks(int runs, uint64_t seed, const ScriptedPlayer::Rules& rules) {
  const auto [built, careless] = CompareDecks(runs, seed, rules, [](int stage, const Deck& deck) {
    std::printf("stalls at %4d:", stage);
    for (const CardId id : deck) std::printf(" %s", ToName(id).c_str());
    std::puts("");
  });
  std::printf("well built %.0f, careless %.0f: %.1f stages apart\n", built, careless, built - careless);
}
