#include "balance_report/deck_report.h"

#include <algorithm>
#include <cstdio>

#include "cards/catalogue/card_factory.h"
#include "cards/catalogue/card_identity.h"
#include "core/constants/game_constant_data.h"
#include "engine/base/random.h"
#include "modes/endless/endless_gameplay.h"
#include "records/ids/endless_constants.h"

namespace {

using enum CardId;

// Strikers that hit many at once, two friends who make them hit harder, and quick neutrals.
const std::vector<CardId> WellBuiltDeck = {FrdGrabDriver,  FrdNerd,         MsiaBoss,          MsiaMusangKing,
                                           FrdStudentGirl, MsiaCongkakGirl, MsiaSlipperAuntie, MsiaAngpauBoy};

// For each card any of its rarity and kind, from the worlds that the player has reached.
std::vector<CardId> CarelessTwin(const std::vector<CardId>& deck, int bestStage, Random& whim) {
  const CardFactory& catalogue = CardFactory::Instance();
  std::vector<CardId> twin;
  for (const CardId model : deck) {
    std::vector<CardId> others;
    for (const CardId id : CardIdentity::NormalCardPool()) {
      const int opensAt = GameConstantData::GetWorldUnlockIndex(catalogue.GetFaction(id));
      if (opensAt > EndlessConstants::GetIndexByStage(bestStage) || std::ranges::count(twin, id) > 0) continue;
      const bool isSameKind = CardIdentity::IsFriend(id) == CardIdentity::IsFriend(model);
      if (isSameKind && catalogue.GetRarity(id) == catalogue.GetRarity(model)) others.push_back(id);
    }
    twin.push_back(others.empty() ? model : whim.Pick(others));
  }
  return twin;
}

int Stall(uint64_t seed, const ScriptedPlayer::Rules& rules) {
  ScriptedPlayer player(seed, rules);
  player.Begin();
  while (!player.IsStuck()) player.Play(1);
  const int stage = player.Mode().StageId();
  std::printf("stalls at %4d:", stage);
  for (const CardId id : rules.deck) std::printf(" %s", ToName(id).c_str());
  std::puts("");
  return stage;
}

}  // namespace

void ReportDecks(int runs, uint64_t seed, ScriptedPlayer::Rules rules) {
  rules.prestiges = false;
  const std::vector<CardId> built = rules.deck.empty() ? WellBuiltDeck : rules.deck;
  Random whim(seed);
  double builtStages = 0, carelessStages = 0;
  for (int run = 0; run < runs; ++run, ++seed) {
    rules.deck = built;
    builtStages += Stall(seed, rules);
    rules.deck = CarelessTwin(built, rules.bestStage, whim);
    carelessStages += Stall(seed, rules);
  }
  std::printf("well built %.0f, careless %.0f: %.1f stages apart\n", builtStages / runs, carelessStages / runs,
              (builtStages - carelessStages) / runs);
}
