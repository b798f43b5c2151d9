#pragma once

#include <memory>
#include <vector>

#include "endless_cards/offer_draw.h"
#include "endless_cards/poker_cards_raw_data.h"
#include "endless_cards/poker_cards_runtime.h"
#include "engine/base/event.h"
#include "engine/scene/single.h"
#include "records/stored/ordered_map.h"

class ActiveCardSkillPanel;
class BattleSheet;
class Grid;
class Label;
class PokerCardsCardSelect;
class SO_PokerCardsStaticData;

// Owns the endless cards of the run, and is the sheet on which they are picked, looked at and put into skill slots.
class PokerCardsUI : public Component, public Single<PokerCardsUI> {
 public:
  using Runtimes = OrderedMap<PokerCardsId, std::unique_ptr<PokerCardsRuntime>>;
  using Views = std::vector<Ref<PokerCardsCardSelect>>;
  enum Page { OffersPage, SuitsPage, ArcanaPage };
  static constexpr std::chrono::hours CooldownTimeForOneSkill{24};

  PokerCardsUI(EndlessGameplay& run, BattleSheet& itsSheet);
  void Awake() override;
  void Start() override;
  void OnDestroyed() override { ClearActiveRuntimes(); }

  // --- The cards of the run
  const Runtimes& PassiveRuntimes() const { return passiveRuntimes; }  // Suit cards.
  const Runtimes& ActiveRuntimes() const { return activeRuntimes; }    // Arcana.
  bool Owns(PokerCardsId id) const { return passiveRuntimes.Has(id) || activeRuntimes.Has(id); }
  const std::vector<PokerCardsId>& Offers() const { return cardSelectOptions; }
  int CardSelectsLeft() const;
  bool IsActiveCardsAvailable() const;
  double GetDamageBonusFromCards() const;  // The factor of the Fives.
  void AddToRuntimeAndApply(PokerCardsId id);
  void OnRuntimesModified();  // Follows whenever cards have been added.
  PokerCardsRawData GetRawData() const;
  void SetWithRawData(const PokerCardsRawData& data);

  // --- The sheet
  void OnOpened();
  void OnClosed();
  void SelectSelections(int page);
  void CardSelectSelected(int index);
  void PassiveDeckViewSelected(int index);
  void ActiveDeckViewSelected(int index);

  // --- The skill slots
  PokerCardsId SkillIn(int slot) const;
  void SkillSlotSelected(int slot);
  void OpenToChooseSkill(int slot);
  void SetChoosingSkill(bool yes);
  bool AssignedSkill(int galleryIndex);  // To the chosen slot. Refused, and says so, when a cooldown is in the way.
  void AssignSkill(int slot, PokerCardsId id);
  void ClearSkill(int slot);
  PokerCardsId PlayActiveCard(int slot);
  void UpdateThis();  // Counts the cooldowns down.

  // --- Handed over by the scene
  struct Tab {
    Ref<Node> page, button;
    Ref<Node> activeLook, inactiveLook;
    std::vector<Ref<Label>> counts{};  // "8 / 52", in both looks.
  };
  std::vector<Tab> tabs;  // By Page.
  Views cardSelectList, passiveDeckViewList, activeDeckViewList, skillSelectList;
  Ref<Grid> cardsGridLayoutGroup;
  Ref<Node> refHasCardSelects, refHasNoCardSelects, refHasCardSelectsLeftIndicator, chooseSkillBlocker;
  Ref<Label> txtCardSelectsLeft, txtPicksLeftOnSheet, txtEndlessCardsThresholdInfo;
  Ref<PokerCardsCardSelect> pokerCardsDetail_passive, pokerCardsDetail_active;
  std::vector<Ref<Label>> cooldownTexts;
  Ref<Node> refActiveSkillPanel;
  Ref<ActiveCardSkillPanel> activeCardSkillPanel;

  // --- For developers
  OfferDraw draw;                     // Draws all offers, and can be told what comes next.
  bool debugCardSelectsLeft = false;  // There is always one pick.
  bool debugNoCooldown = false;

  Event<> UIClosed;
  Event<int> SuitCardShown;  // The details are those of the card at this place of the gallery.

 private:
  void ClearActiveRuntimes();  // The suit cards, which are the ones in force.
  void OnPrestigeActivated() { cardSelectOptions.clear(); }
  void Restore(const std::string& json);

  void ShowOpener();
  void UpdateCardSelectsLeft();
  void ShowCardSelects();
  int OwnedOfRank(const std::string& number) const;
  void UpdateDeckView();
  void OnSheetClosed();

  int SlotCount() const { return static_cast<int>(skillSelectList.size()); }
  void RestoreSlots(const PokerCardsRawData& data);
  void ShowCooldown(int slot, TimeSpan left);
  Routine UpdateRoutine();

  const SO_PokerCardsStaticData& staticData;
  Ref<EndlessGameplay> endlessGameplay;
  Ref<BattleSheet> sheet;
  Runtimes passiveRuntimes, activeRuntimes;
  std::vector<PokerCardsId> cardSelectOptions;
  std::vector<DateTimeAndValueClass> skillDTAV;  // By slot: when it was last cast. Empty until one was.
  bool isChoosingSkill = false;
  int skillSlotSelected = 0;
};
