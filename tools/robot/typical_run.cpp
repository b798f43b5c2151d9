#include <algorithm>
#include <cmath>

#include "artifacts/artifact_controller.h"
#include "cards/catalogue/card_factory.h"
#include "cards/catalogue/card_identity.h"
#include "core/constants/game_constant_data.h"
#include "data/player.h"
#include "endless_cards/poker_cards_data.h"
#include "endless_cards/poker_cards_raw_data.h"
#include "engine/base/random.h"
#include "modes/endless/endless_save.h"
#include "modes/waves/generic_wave_composer.h"
#include "records/ids/card_ids.h"
#include "records/ids/endless_constants.h"
#include "robot/typical_player.h"

namespace robot {

namespace {

constexpr double GrowthPerLevel = 1.24, BoostPerLevel = 0.2;
constexpr double ArtifactPower = 1.9;  // Their effects multiply what their total level adds.
constexpr int LevelsAhead = 9;
constexpr size_t CardsInHand = 5;
constexpr float BrainsHeld = 2.6f;  // In prices of the next level: there is something to buy.

// The enemies' level, with what makes up for their factor and without what boosts and artifacts make up for: waves are
// won, but not at the first blow.
int ShareLevelAt(int index) {
  const int enemyLevel = GenericWaveComposer::GetLevelIndex(index);
  const double artifacts = std::pow(1 + ArtifactController::Instance()->BonusDamageByCount() / 100, ArtifactPower);
  const double gap = GenericWaveComposer::GetStatsFactor(index) / (1 + BoostPerLevel * enemyLevel) / artifacts;
  return std::max(1, enemyLevel + static_cast<int>(std::log(gap) / std::log(GrowthPerLevel)) + LevelsAhead);
}

// Every friend once, then neutrals in turn.
Deck CardsOnBoard(const Deck& deck) {
  Deck cards, neutrals;
  for (const CardId id : deck) (CardIdentity::IsFriend(id) ? cards : neutrals).push_back(id);
  if (neutrals.empty()) neutrals = {CardId::NeuPizzaBoy};
  for (size_t turn = 0; std::ssize(cards) < GameConstantData::StandardCountOnPlate; ++turn) {
    cards.push_back(neutrals[turn % neutrals.size()]);
  }
  return cards;
}

// Tanks and neutrals in front, healers behind.
BoardData FullBoard(const Deck& deck) {
  constexpr int PlatesFromTheFront[] = {3, 6, 0, 7, 2, 5, 1, 4};
  Deck cards = CardsOnBoard(deck);
  std::ranges::stable_sort(cards, {}, [](CardId id) {
    const CardRole role = CardFactory::Instance().GetRole(id);
    return role == CardRole::Healer ? 2 : role == CardRole::DPS ? 1 : 0;
  });
  BoardData board{.cardsInHand = Deck(CardsInHand, NoCard), .plateData = {}};
  for (size_t next = 0; const int plate : PlatesFromTheFront) {
    const auto [row, column] = GameConstantData::GetPlateCoord(plate);
    board.plateData.push_back({.cardId = cards[next++], .rowId = row, .colId = column});
  }
  return board;
}

// All picks but one are made. Where there are arcana, one is ready, one was cast this morning and one waits for a slot.
PokerCardsRawData PickedCards(int level, int bestIndex) {
  using enum PokerCardsId;
  using namespace std::chrono_literals;
  const int picks = std::max(0, level / SO_PokerCardsStaticData::Instance().playerLevelPerSelect - 1);
  PokerCardsRawData data;
  if (bestIndex >= GameConstantData::PokerCardsActiveCardsMinIndex && picks >= 3) {
    data.currentCards = {XVIIStar, XIStrength, IIIEmpress};
    data.currentSkills = {XVIIStar, XIStrength};
    data.currentSkillDtavString = {{}, {.time = DateTime::Now() - 9h - 37min}};
  }
  std::vector<PokerCardsId> deck = PokerCardsConstant::SuitCards();
  Random(1).Shuffle(deck);  // Not the game's luck: it is the same run under every seed.
  for (const PokerCardsId id : deck) {
    if (std::ssize(data.currentCards) < picks) data.currentCards.push_back(id);
  }
  return data;
}

}  // namespace

void SaveTypicalRun(int stage) {
  if (stage < 1) throw std::runtime_error("A run begins at stage 1");
  const PlayerRuntimeData& player = Player().Data();
  EndlessGameData game;
  game.index = EndlessConstants::GetIndexByStage(stage - 1);
  game.level = ShareLevelAt(game.index);
  game.expPercent = BrainsHeld;
  game.dateSecond = EndlessGameData::SecondNow();
  const int bought = game.level - 1;
  game.levelBoost = {.boostHealth = bought / 3, .boostSkorDamage = bought - bought / 3 * 2, .boostTap = bought / 3};
  if (player.maxEndlessIndex >= GameConstantData::PokerCardsMinIndex) {
    game.features[RunFeature::PokerCards] = PickedCards(game.level, player.maxEndlessIndex).ToJson();
  }
  SaveEndlessData(FullBoard(player.decksList.at(static_cast<size_t>(player.endlessDeckId))), game);
}

}  // namespace robot
