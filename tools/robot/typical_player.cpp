#include "robot/typical_player.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <sstream>
#include <stdexcept>

#include "artifacts/artifact_composer.h"
#include "artifacts/artifact_controller.h"
#include "cards/catalogue/card_factory.h"
#include "cards/catalogue/card_identity.h"
#include "cards/upgrades/card_upgrading.h"
#include "core/constants/game_constant_data.h"
#include "data/calendar.h"
#include "data/player.h"
#include "engine/base/random.h"
#include "meta/chests/battle_chest_controller.h"
#include "meta/chests/battle_chest_data.h"
#include "meta/milestones/milestones.h"
#include "meta/shops/shop_stock.h"
#include "modes/waves/generic_wave_composer.h"
#include "records/ids/card_ids.h"
#include "records/ids/card_links.h"
#include "records/ids/endless_constants.h"
#include "research/tap_challenge_upgrade_controller.h"
#include "research/tap_challenge_upgrade_factory.h"
#include "robot/pupil.h"

namespace robot {

namespace {

constexpr size_t CardsInDeck = 10;
constexpr CardRole RolesInDeck[] = {CardRole::DPS, CardRole::DPS, CardRole::DPS, CardRole::Tank, CardRole::Healer};

// A career as the game is balanced for it. What lies unspent is about what an hour of play brings.
struct Career {
  int stage, copies, cardLevel, crafts, artifactLevels, pizzaLevel;
  int ideas, gems, tickets, neutralBooks, epicBooks, legendaryBooks, slices, stones;
};
constexpr Career Careers[] = {
    {0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0},
    {70, 56, 1, 1, 13, 0, 25, 480, 9, 530, 60, 0, 0, 0},
    {98, 135, 1, 5, 44, 0, 60, 550, 20, 400, 30, 0, 0, 0},
    {100, 150, 1, 7, 320, 0, 600, 600, 28, 310, 12, 2, 0, 0},
    {150, 232, 2, 10, 510, 0, 1600, 230, 25, 230, 40, 10, 0, 0},
    {198, 335, 2, 14, 850, 0, 3000, 250, 25, 180, 35, 5, 0, 0},
    {200, 345, 2, 17, 1350, 0, 4000, 280, 25, 180, 30, 4, 0, 0},
    {270, 525, 2, 21, 2200, 0, 9000, 230, 29, 120, 35, 6, 0, 0},
    {299, 615, 2, 24, 2750, 0, 11000, 220, 31, 130, 30, 6, 0, 0},
    {300, 625, 2, 26, 3100, 0, 12000, 220, 32, 130, 28, 6, 0, 0},
    {350, 800, 2, 30, 4000, 2, 17000, 200, 31, 120, 28, 8, 60, 0},
    {398, 1010, 3, 32, 4600, 4, 20000, 220, 31, 110, 27, 10, 60, 1500},
    {400, 1020, 3, 33, 5150, 4, 20000, 220, 31, 110, 27, 10, 60, 1500},
    {498, 1420, 3, 40, 7500, 8, 35000, 210, 31, 110, 30, 8, 60, 5000},
    {500, 1440, 3, 42, 7900, 8, 35000, 210, 31, 110, 30, 8, 60, 5400},
    {600, 2150, 4, 46, 11700, 12, 50000, 230, 32, 110, 25, 7, 60, 13000},
    {1000, 7500, 8, 66, 28000, 24, 56000, 160, 21, 100, 24, 6, 57, 400000},
    {2800, 57800, 20, 88, 100000, 75, 500000, 160, 21, 100, 24, 6, 57, 2500000},
};

// Between the two rows around the stage.
int Typical(int Career::*what, int stage) {
  const Career* after = std::ranges::upper_bound(Careers, stage, {}, &Career::stage);
  const Career* before = after - 1;
  if (after == std::end(Careers)) return before->*what;
  const double share = static_cast<double>(stage - before->stage) / (after->stage - before->stage);
  return static_cast<int>(std::lerp(before->*what, after->*what, share));
}

std::vector<CardFaction> OpenFactions() {
  std::vector<CardFaction> factions = GameConstantData::GetUnlockedFactionsByIndex(Player().Data().maxEndlessIndex);
  if (std::ranges::count(factions, CardFaction::Factionless) == 0) {
    factions.insert(factions.begin(), CardFaction::Factionless);
  }
  return factions;
}

void FinishLessons(int) { SkipLessons(); }

void ClearStages(int stage) {
  Player().SetMaxEndlessIndex(EndlessConstants::GetIndexByStage(stage));
  for (const MilestoneRewardData& milestone : Milestones()) {
    if (milestone.stage <= stage) milestone.Resolve();
  }
}

void CollectCards(int stage) {
  constexpr int LotsByRarity[] = {40, 12, 3, 1, 0};
  std::vector<CardId> lots;
  for (const CardFaction faction : OpenFactions()) {
    for (const CardId id : CardFactory::Instance().FactionData(faction)) {
      if (!CardIdentity::NormalCardPool().contains(id)) continue;
      lots.insert(lots.end(), LotsByRarity[ToInt(CardFactory::Instance().GetRarity(id))], id);
    }
  }
  Random luck(1);  // Not the game's: he is the same player under every seed.
  OrderedMap<CardId, int> cards;
  for (int copies = Typical(&Career::copies, stage); copies > 0; --copies) ++cards[luck.Pick(lots)];
  Player().BulkAddCard(cards);
}

// The rarest of his cards that qualify; of those the highest, and then those of the newest worlds.
Deck Best(size_t count, const std::function<bool(CardId)>& qualifies) {
  Deck cards;
  for (const CardId id : CardUpgrading::Cards()) {
    if (Player().CardOwnCount(id) > 0 && qualifies(id)) cards.push_back(id);
  }
  std::ranges::sort(cards, std::greater{}, [](CardId id) {
    return std::tuple(CardFactory::Instance().GetRarity(id), Player().GetCardLevel(id), id);
  });
  cards.resize(std::min(count, cards.size()));
  return cards;
}

// Three strikers, a tank and a healer, as far as he has them, and neutrals to fill the board. None of the friends of
// `other`.
Deck BuildDeck(const Deck& other, size_t size = CardsInDeck) {
  Deck deck;
  const auto take = [&](size_t count, const std::function<bool(CardId)>& qualifies) {
    std::ranges::copy(Best(count, qualifies), std::back_inserter(deck));
  };
  const auto isFree = [&](CardId id) {
    return CardIdentity::IsFriend(id) && std::ranges::count(other, id) + std::ranges::count(deck, id) == 0;
  };
  for (const CardRole role : RolesInDeck) {
    take(1, [&](CardId id) { return isFree(id) && CardFactory::Instance().GetRole(id) == role; });
  }
  take(std::size(RolesInDeck) - deck.size(), isFree);
  take(size - std::min(size, deck.size()), CardIdentity::IsNeutral);
  return deck;
}

void BuildDecks(int) {
  std::vector<Deck>& decks = Player().Data().decksList;
  decks.at(0) = BuildDeck({});
  decks.at(1) = BuildDeck(decks[0]);
  Player().Save(decks);
}

void RaiseTo(int level, const Deck& deck) {
  for (const CardId id : deck) {
    Player().SetCardUpgradeLevel(id, level);
    PlaceSkillPoints(id);
  }
}

void RaiseCards(int stage) { RaiseTo(Typical(&Career::cardLevel, stage), Player().Data().decksList.at(0)); }

// Level by level, always the cheapest.
void UpgradeArtifacts(int totalLevel) {
  ArtifactController& artifacts = *ArtifactController::Instance();
  std::vector<ArtifactData> owned = artifacts.GetCurrentData();
  const auto price = [&](const ArtifactData& data) {
    const bool isOffered = data.level < data.maxLevel && ArtifactComposer::IsUpgradableArtifact(data.id);
    return isOffered ? artifacts.GetArtifact(data.id)->GetUpgradeCost(0, data.level) : HUGE_VAL;
  };
  std::multimap<double, ArtifactData*> offers;
  for (ArtifactData& data : owned) offers.emplace(price(data), &data);
  for (int left = totalLevel - artifacts.TotalArtifactsLevel(); left > 0 && !offers.empty(); --left) {
    const auto cheapest = offers.extract(offers.begin());
    if (cheapest.key() == HUGE_VAL) break;
    ++cheapest.mapped()->level;
    offers.emplace(price(*cheapest.mapped()), cheapest.mapped());
  }
  for (const ArtifactData& data : owned) artifacts.ModifyArtifact(data.id, data.level);
}

std::vector<ArtifactId> CraftsLeftAt(int stage) {
  std::vector<ArtifactId> left = ArtifactComposer::CraftableArtifacts();
  for (const auto& [world, opensAt] : GameConstantData::WorldUnlockIndex) {
    if (opensAt <= EndlessConstants::GetIndexByStage(stage)) continue;
    for (const ArtifactId id : ArtifactComposer::GetFactionArtifacts(world)) std::erase(left, id);
  }
  std::erase_if(left, [](ArtifactId id) { return ArtifactController::Instance()->HasArtifact(id); });
  return left;
}

void CraftArtifacts(int stage) {
  ArtifactController& artifacts = *ArtifactController::Instance();
  if (const int level = Typical(&Career::pizzaLevel, stage); level > 0) {
    for (const ArtifactId id : ShopStock::Instance().pizzaShop.shopArtifactsList) artifacts.AddArtifact(id, level);
  }
  // In the order of his career, so that he never lacks what he had at an earlier stage.
  Random luck(4);  // Draws a little less power than most players get.
  for (int reached = 0, crafted = 0; reached <= stage; ++reached) {
    for (; crafted < Typical(&Career::crafts, reached); ++crafted) {
      const std::vector<ArtifactId> left = CraftsLeftAt(reached);
      if (left.empty()) break;
      artifacts.AddArtifact(luck.Pick(left), 1);
    }
  }
  UpgradeArtifacts(Typical(&Career::artifactLevels, stage));
}

void HoldChests(int stage) {
  constexpr int FirstPrestigeStage = 30;
  if (stage < FirstPrestigeStage) return;
  const DateTime now = DateTime::Now(), yesterday = now - std::chrono::days(1);
  const int full = FindBattleChestKind(BattleChestId::Legendary)->maxValue;
  Player().Data().battleChest = {{.id = BattleChestId::Common, .createdTime = now},
                                 {.id = BattleChestId::Epic, .index = 36, .createdTime = yesterday},
                                 {.id = BattleChestId::Legendary, .index = full, .createdTime = yesterday}};
  Player().Save(Player().Data().battleChest);
  BattleChestController::Instance()->UpdateList();
}

void BuyResearch(int stage) {
  constexpr double HoursForEachNode = 2;
  const auto& factory = TapChallengeUpgradeFactory::Instance();
  for (const TapChallengeUpgradeType node : factory.TapChallengeUpgradeKeyList()) {
    const TapChallengeUpgradeEffect& effect = *factory.GetTapChallengeUpgradeEffect(node);
    double stones = HoursForEachNode * Typical(&Career::stones, stage);
    int level = 0;
    while (level < effect.maxLevel && (stones -= effect.GetUpgradeCost(0, level + 1)) >= 0) ++level;
    if (level > 0 && Research().IsAvailable(node)) Research().ModifyUpgrade(node, level);
  }
}

void FillPurse(int stage) {
  PlayerDataController& player = Player();
  const PlayerRuntimeData& has = player.Data();
  player.AddToIdea(Typical(&Career::ideas, stage) - has.idea);
  player.AddToGem(Typical(&Career::gems, stage) - has.gem);
  player.AddToBossTicket(Typical(&Career::tickets, stage) - has.bossTicket);
  player.AddToBookNeutral(Typical(&Career::neutralBooks, stage) - has.bookNeutral);
  player.AddToBookEpic(Typical(&Career::epicBooks, stage) - has.bookEpic);
  player.AddToBookLegendary(Typical(&Career::legendaryBooks, stage) - has.bookLegendary);
  player.AddToPizzaSlice(Typical(&Career::slices, stage) - has.pizzaSlice);
  player.AddToStone(Typical(&Career::stones, stage) - has.stone);
}

void LookBack(int stage) {
  using namespace std::chrono_literals;
  CareerStatsData stats = Player().Data().careerStatsData;
  stats.startTime = DateTime::Now() - stage * 100min;
  stats.totalPlaytime = stage * 607s;
  stats.totalIdeaEarned = stage * stage / 6;
  stats.totalGemEarned = stage * 19;
  stats.totalPrestigeCount = stage / 36;
  stats.totalPlayerTap = stage * 427;
  stats.adsDawgClicked = stage / 8;
  stats.highestPlayerLevel = GenericWaveComposer::GetLevelIndex(Player().Data().maxEndlessIndex);
  stats.highestDamageDealt = GenericWaveComposer::GetOneHealthAtIndex(Player().Data().maxEndlessIndex);
  stats.totalEnemyKilled = stage * 70;
  stats.totalBossKilled = stage * 4 / 5;
  Player().SetCareerStatsData(stats);
}

void CollectLoginReward(int) { Player().SetDateTimeAndValue(DateTimeAndValueEnum::daily_login, Calendar::Stamp(), 1); }

// In this order. A feature that leaves something in the player's record adds its line.
constexpr void (*Steps[])(int stage) = {
    FinishLessons,       //
    ClearStages,         // With the rewards of their milestones.
    CollectCards,        // From packs and chests.
    BuildDecks,          // The first is in use.
    RaiseCards,          // Those in use.
    CraftArtifacts,      // Beside those of the milestones.
    HoldChests,          // One locked, one filling, one full.
    BuyResearch,         // The same stones go into every node.
    LookBack,            // The numbers of his career.
    CollectLoginReward,  // Today's.
    FillPurse,           // Last: whatever the steps above gave or spent, this is what is left.
};

}  // namespace

Deck BestDeck(size_t size) { return BuildDeck({}, size); }

void PlaceSkillPoints(CardId id) {
  const int options = CardUpgrading::CountOptions(id);
  if (options == 0) return;
  for (int left = CardUpgrading::PointsLeft(id); left > 0; --left) CardUpgrading::PlacePoint(id, left % options);
}

Deck ReadDeck(const std::string& names) {
  Deck deck;
  std::istringstream stream(names);
  for (std::string name; std::getline(stream, name, ',');) {
    const auto card = FromName<CardId>(name);
    if (!card || !IsKnown(*card)) throw std::runtime_error("There is no card " + name);
    deck.push_back(*card);
  }
  return deck;
}

void TakeUpDeck(const Deck& deck) {
  std::vector<Deck>& decks = Player().Data().decksList;
  RaiseTo(Player().GetCardLevel(decks.at(0).at(0)), deck);
  decks[0] = deck;
  Player().Save(decks);
}

void BecomeTypicalPlayer(int bestStage) {
  if (bestStage < 0) throw std::runtime_error("Stages count from 0");
  for (const auto step : Steps) step(bestStage);
}

}  // namespace robot
