#pragma once

#include "data/player_runtime_data.h"
#include "engine/base/event.h"
#include "engine/scene/component.h"
#include "engine/scene/single.h"

struct PlayerNumber;
struct PlayerStartTable;

// Owns the player's whole record, which is loaded while this object wakes. Every change here is kept, and most are told
// to listeners.
class PlayerDataController : public Component, public Single<PlayerDataController> {
 public:
  void Awake() override;
  void OnAppPaused(bool paused) override;

  // Runs the handler once: now, or as soon as the record is loaded.
  void NotifyOnPlayerDataLoaded(Callback<> handler);

  // The record itself. Its lists and maps are changed in place and saved afterwards:
  //   player.Data().battleChest.push_back(chest);
  //   player.Save(player.Data().battleChest);
  // Balances and single values only change through the operations below, so that everybody hears of it.
  PlayerRuntimeData& Data() { return runtimeData; }
  const PlayerRuntimeData& Data() const { return runtimeData; }
  template <class Part>
  void Save(const Part& part) const {
    SavePart(&part);
  }
  // For the events of those who change levels in the record's maps:
  //   ArtifactModified.Add(Bind(player, &PlayerDataController::SaveArtifactsDict));
  void SaveArtifactsDict() const { Save(runtimeData.artifactsDict); }
  void SaveTcusDict() const { Save(runtimeData.tcuDict); }

  // --- Balances. A negative count spends; more than there is cannot be spent.
  AdditionOperationResult AddTo(int PlayerNumbers::*balance, int count);
  AdditionOperationResult AddToIdea(int count) { return AddTo(&PlayerNumbers::idea, count); }
  AdditionOperationResult AddToStone(int count) { return AddTo(&PlayerNumbers::stone, count); }
  AdditionOperationResult AddToGem(int count) { return AddTo(&PlayerNumbers::gem, count); }
  AdditionOperationResult AddToPizzaSlice(int count) { return AddTo(&PlayerNumbers::pizzaSlice, count); }
  AdditionOperationResult AddToBookNeutral(int count) { return AddTo(&PlayerNumbers::bookNeutral, count); }
  AdditionOperationResult AddToBookEpic(int count) { return AddTo(&PlayerNumbers::bookEpic, count); }
  AdditionOperationResult AddToBookLegendary(int count) { return AddTo(&PlayerNumbers::bookLegendary, count); }
  AdditionOperationResult AddToBookZhuangBi(int count) { return AddTo(&PlayerNumbers::bookZhuangBi, count); }
  AdditionOperationResult AddToPetFood(int count) { return AddTo(&PlayerNumbers::petFood, count); }
  AdditionOperationResult AddToBossTicket(int count) { return AddTo(&PlayerNumbers::bossTicket, count); }

  // --- Cards
  std::vector<CardId> cardsList;  // All that have an entry. The inventory sorts them here, for others too.
  void AddCard(CardId id, int count);
  void BulkAddCard(const OrderedMap<CardId, int>& cards);
  int CardOwnCount(CardId id) const;
  bool CardOwned(CardId id) const;  // Or the card that summons it, or turns into it.
  int TotalCardCount() const;
  int TotalUniqueCards() const;
  double BonusHealthByCount() const;  // In percent, for the player's whole side.

  // --- Card levels and skill points
  int GetCardLevel(CardId id) const;
  CardUpgradePointsRuntime GetCardUpgradePoints(CardId id) const;
  const std::vector<int>* GetCardUpgradePointsList(CardId id) const;  // None for a card that was never upgraded.
  void SetCardUpgradeLevel(CardId id, int level);
  void SetNextCardUpgradePoint(CardId id, int option);
  void ResetCardUpgradePoint(CardId id);

  // --- Decks. What is picked is forgotten when the program ends.
  int BossChallengeDeckId = 0;
  int CurrentDeckPicked() const { return currentDeckPicked; }
  void SetCurrentDeckPicked(int deckId);
  Deck& CurrentDeck();
  int CurrentDeckCardCount() { return static_cast<int>(CurrentDeck().size()); }
  bool CurrentDeckIsEmpty() { return CurrentDeck().empty(); }
  void SetDeck(int deckId, Deck deck);  // Neither saved nor told.
  void SetEndlessDeckId(int deckId);
  void SetFavouriteDeckId(int deckId);
  int CountOfDeckListContain(int deckId, CardId id) const;

  // --- Progress
  bool SetPlayerName(const std::string& name);    // Not an empty one.
  bool SetRecoveryCode(const std::string& code);  // Not an empty one.
  void SetTutorialIndex(int index);
  void SetMaxEndlessIndex(int index);
  void SetChallengeProgress(ChallengeId id, int index);
  bool IsChallengeCleared(ChallengeId id) const;
  std::function<std::vector<BossChallengeId>()> GetUnlockedBC;  // Handed over by who knows the challenges: all of them.
  void SetTutorialShownLock(TutorialShownLockId id, int index);
  bool IsShownLock(TutorialShownLockId id) const;
  void AddCardPackProgress(CardPackId id, int count);
  bool IsCardPackFreeLegend(CardPackId id) const;  // Asked before the opening is counted.
  void SetDateTimeAndValue(DateTimeAndValueEnum id, DateTime time, int value, const std::string& extraString = {});
  static bool EndlessProgressExist();

  // --- Lifetime statistics
  void UpdateCareerStats();         // Counts the time played up to now.
  DateTime LastActiveTime() const;  // The time played since then is not counted yet.
  void SetCareerStatsData(const CareerStatsData& data);

  // What was stored could not be read, so the player began afresh when the game started.
  bool HasLostAll() const { return hasLostAll; }

  // Puts a record in place. It is neither saved nor told.
  void InitializeRuntimeData(PlayerRuntimeData data);
  // Takes over a record from the cloud, in place of all that is stored except LastingKeys; settings go, too. The old
  // state is kept as a copy first: false, and nothing has changed, when it cannot be.
  bool SetRuntimeData(PlayerRuntimeData newData);

  Event<const std::string&> RuntimePlayerNameChanged;
  // With the new balance:
  Event<int> RuntimeIdeaChanged, RuntimeStoneChanged, RuntimeGemChanged, RuntimePizzaSliceChanged,
      RuntimeBookNeutralChanged, RuntimeBookEpicChanged, RuntimeBookLegendaryChanged, RuntimeBookZhuangBiChanged,
      RuntimePetFoodChanged, RuntimeBossTicketChanged;
  // With what was added:
  Event<int> RuntimeIdeaIncreased, RuntimeGemIncreased;
  Event<int> RuntimeMaxEndlessIndexChanged;
  Event<> RuntimeCardsDictChanged, RuntimeChallengeProgressChanged, RuntimeCareerStatsChanged, DeckPickChanged,
      FavouriteDeckChanged, RuntimeDateTimeAndValueChanged;
  // Only a new record from the cloud changes these unasked:
  Event<> RuntimeArtifactDictChanged, RuntimeTcuDictChanged, RuntimeAchievementChanged, RuntimeDailyMissionChanged,
      RuntimeBattleChestChanged, RuntimePetDataListChanged, RuntimeCardUpgradePointsChanged;
  // After all of the above. The parts of Data() are where they were, but everything in them is new.
  Event<> RuntimeDataReplaced;

 private:
  void LoadRecord();
  void LoadKnownPlayer(const PlayerRuntimeData& newPlayer);
  void GiveFirstCards(const PlayerRuntimeData& newPlayer);
  void StartAsDebugPlayer(const PlayerStartTable& start);
  void SavePart(const void* part) const;
  void SaveWhatCountsOn();
  void OnDayBegan() { runtimeData.bounds.ApplyDailyReset(); }
  void AnnounceNumber(const PlayerNumber& number);
  void AddCopies(CardId id, int count);

  PlayerRuntimeData runtimeData;
  double bonusHealthPerLevel = 0;
  int currentDeckPicked = 0;
  double countedUntil = 0;  // Time played. The clock on the wall may be set, and goes on while the computer sleeps.
  bool loadedPlayerData = false;
  bool hasLostAll = false;
  Event<> PlayerDataLoaded;
};
