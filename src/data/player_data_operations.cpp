#include <algorithm>
#include <limits>

#include "core/constants/game_constant_data.h"
#include "core/shell/app_debug.h"
#include "data/player_data_controller.h"
#include "engine/base/log.h"
#include "engine/system/preferences.h"
#include "records/ids/card_links.h"
#include "records/ids/endless_constants.h"

namespace {

int Saturated(int64_t count) {
  constexpr int64_t Most = std::numeric_limits<int>::max();
  return static_cast<int>(std::clamp(count, -Most, Most));
}

size_t SkillPointsAt(int cardLevel) { return GameConstantData::SkillPointPerLevel * std::max(cardLevel - 1, 0); }

}  // namespace

// --- Cards

void PlayerDataController::AddCard(CardId id, int count) { BulkAddCard({{id, count}}); }

void PlayerDataController::BulkAddCard(const OrderedMap<CardId, int>& cards) {
  for (const auto& [id, count] : cards) AddCopies(id, count);
  Save(runtimeData.cardsDict);
  RuntimeCardsDictChanged.Raise();
}

void PlayerDataController::AddCopies(CardId id, int count) {
  const int64_t sum = int64_t{CardOwnCount(id)} + count;
  if (sum < 0) AppDebug::LogWarning("Went negative, no proper handling yet.");
  if (!runtimeData.cardsDict.Has(id)) cardsList.push_back(id);
  if (sum == 0) {
    runtimeData.cardsDict.Erase(id);
    std::erase(cardsList, id);
  } else {
    runtimeData.cardsDict[id] = Saturated(sum);
  }
}

int PlayerDataController::CardOwnCount(CardId id) const {
  const int* count = runtimeData.cardsDict.Find(id);
  return count ? *count : 0;
}

bool PlayerDataController::CardOwned(CardId id) const {
  if (runtimeData.cardsDict.Has(id)) return CardOwnCount(id) > 0;
  return std::ranges::any_of(CardCollectionLinks::GetParentLinks(id),
                             [this](CardId parent) { return CardOwnCount(parent) > 0; });
}

int PlayerDataController::TotalCardCount() const {
  int64_t total = 0;
  for (const auto& [id, count] : runtimeData.cardsDict) total += count;
  return Saturated(total);
}

int PlayerDataController::TotalUniqueCards() const {
  return static_cast<int>(
      std::ranges::count_if(runtimeData.cardsDict, [](const auto& card) { return card.second > 0; }));
}

double PlayerDataController::BonusHealthByCount() const { return bonusHealthPerLevel * TotalCardCount(); }

// --- Card levels and skill points

int PlayerDataController::GetCardLevel(CardId id) const {
  const CardUpgradePoint* record = runtimeData.cardUpgradePointDict.Find(id);
  // Far above what anybody reaches: no number in a forged record makes the prices overflow.
  constexpr int Highest = 9999;
  return record ? std::clamp(record->level, 1, Highest) : 1;
}

CardUpgradePointsRuntime PlayerDataController::GetCardUpgradePoints(CardId id) const {
  const CardUpgradePoint* record = runtimeData.cardUpgradePointDict.Find(id);
  return record ? CardUpgradePointsRuntime(record->indexes) : CardUpgradePointsRuntime();
}

const std::vector<int>* PlayerDataController::GetCardUpgradePointsList(CardId id) const {
  const CardUpgradePoint* record = runtimeData.cardUpgradePointDict.Find(id);
  return record ? &record->indexes : nullptr;
}

void PlayerDataController::SetCardUpgradeLevel(CardId id, int level) {
  CardUpgradePoint& record = runtimeData.cardUpgradePointDict[id];
  record.id = id;
  record.level = level;
  // A lower level takes no points back.
  const size_t points = std::max(record.indexes.size(), SkillPointsAt(level));
  record.indexes.resize(points, CardUpgradePoint::SkillPointUnspentValue);
  Save(runtimeData.cardUpgradePointDict);
}

void PlayerDataController::SetNextCardUpgradePoint(CardId id, int option) {
  CardUpgradePoint* record = runtimeData.cardUpgradePointDict.Find(id);
  if (!record) return;
  const auto unspent = std::ranges::find(record->indexes, CardUpgradePoint::SkillPointUnspentValue);
  if (unspent == record->indexes.end()) return;
  *unspent = option;
  Save(runtimeData.cardUpgradePointDict);
}

void PlayerDataController::ResetCardUpgradePoint(CardId id) {
  CardUpgradePoint* record = runtimeData.cardUpgradePointDict.Find(id);
  if (!record) return;
  record->indexes.assign(SkillPointsAt(GetCardLevel(id)), CardUpgradePoint::SkillPointUnspentValue);
  Save(runtimeData.cardUpgradePointDict);
}

// --- Decks

void PlayerDataController::SetCurrentDeckPicked(int deckId) {
  currentDeckPicked = std::clamp(deckId, 0, GameConstantData::MaxDecks - 1);  // It may come from a broken record.
  DeckPickChanged.Raise();
}

Deck& PlayerDataController::CurrentDeck() {
  std::vector<Deck>& decks = runtimeData.decksList;
  if (decks.size() <= static_cast<size_t>(currentDeckPicked)) decks.resize(currentDeckPicked + 1);
  return decks[currentDeckPicked];
}

void PlayerDataController::SetDeck(int deckId, Deck deck) {
  std::vector<Deck>& decks = runtimeData.decksList;
  if (static_cast<int>(decks.size()) <= deckId) decks.resize(deckId + 1);
  decks.at(deckId) = std::move(deck);
}

void PlayerDataController::SetEndlessDeckId(int deckId) {
  runtimeData.endlessDeckId = deckId;
  Save(runtimeData.endlessDeckId);
}

void PlayerDataController::SetFavouriteDeckId(int deckId) {
  runtimeData.favouriteDeckId = deckId;
  Save(runtimeData.favouriteDeckId);
  FavouriteDeckChanged.Raise();
}

int PlayerDataController::CountOfDeckListContain(int deckId, CardId id) const {
  const std::vector<Deck>& decks = runtimeData.decksList;
  // A record from the cloud may have fewer decks than the screen that is still open.
  if (static_cast<size_t>(deckId) >= decks.size()) return 0;
  return static_cast<int>(std::ranges::count(decks[deckId], id));
}

// --- Progress

bool PlayerDataController::SetPlayerName(const std::string& name) {
  if (name.empty()) return false;
  runtimeData.playerName = name;
  Save(runtimeData.playerName);
  RuntimePlayerNameChanged.Raise(name);
  return true;
}

bool PlayerDataController::SetRecoveryCode(const std::string& code) {
  if (code.empty()) return false;
  runtimeData.recoveryCode = code;
  Save(runtimeData.recoveryCode);
  return true;
}

void PlayerDataController::SetTutorialIndex(int index) {
  runtimeData.tutorialIndex = index;
  Save(runtimeData.tutorialIndex);
}

void PlayerDataController::SetMaxEndlessIndex(int index) {
  runtimeData.maxEndlessIndex = index;
  Save(runtimeData.maxEndlessIndex);
  RuntimeMaxEndlessIndexChanged.Raise(index);
}

void PlayerDataController::SetChallengeProgress(ChallengeId id, int index) {
  runtimeData.challengeProgressDict[id] = {id, index};
  Save(runtimeData.challengeProgressDict);
  RuntimeChallengeProgressChanged.Raise();
}

bool PlayerDataController::IsChallengeCleared(ChallengeId id) const {
  const ChallengeProgress* progress = runtimeData.challengeProgressDict.Find(id);
  return progress && progress->index > 0;
}

void PlayerDataController::SetTutorialShownLock(TutorialShownLockId id, int index) {
  runtimeData.tutorialShownLockDict[id] = {id, index};
  Save(runtimeData.tutorialShownLockDict);
}

bool PlayerDataController::IsShownLock(TutorialShownLockId id) const {
  const TutorialShownLock* lock = runtimeData.tutorialShownLockDict.Find(id);
  return lock && lock->index > 0;
}

void PlayerDataController::AddCardPackProgress(CardPackId id, int count) {
  CardPackProgress& progress = runtimeData.cardPackProgressDict[id];
  progress = {id, progress.index + count};
  Save(runtimeData.cardPackProgressDict);
}

bool PlayerDataController::IsCardPackFreeLegend(CardPackId id) const {
  using GameConstantData::PacksPerLegendary;
  const CardPackProgress* progress = runtimeData.cardPackProgressDict.Find(id);
  return progress && progress->index % PacksPerLegendary == PacksPerLegendary - 1;
}

void PlayerDataController::SetDateTimeAndValue(DateTimeAndValueEnum id, DateTime time, int value,
                                               const std::string& extraString) {
  if (id == DateTimeAndValueEnum::daily_draw) {
    LogInfo("Datetime : " + time.ToString() + ", value : " + std::to_string(value));
  }
  runtimeData.dtavDict[id] = {id, time, value, extraString};
  Save(runtimeData.dtavDict);
  RuntimeDateTimeAndValueChanged.Raise();
}

bool PlayerDataController::EndlessProgressExist() {
  const Preferences& preferences = Preferences::Get();
  return preferences.Has(EndlessConstants::PPKeyEndlessGameData) &&
         preferences.Has(EndlessConstants::PPKeyEndlessPlayerData);
}
