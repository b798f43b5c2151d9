#pragma once

#include <functional>
#include <vector>

#include "cards/views/card_attribute_icons_ui.h"
#include "cards/views/card_info_ui.h"
#include "cards/views/card_ui.h"
#include "core/ui/text_well.h"
#include "engine/widgets/button.h"

class CardUpgradeUI;

// What a card can do, with the numbers that the player's points give it.
class CardSkillInfoUI : public Component {
 public:
  // Skills live on the board, so the scene says who knows their words.
  explicit CardSkillInfoUI(std::function<std::string(CardId)> d) : describe(std::move(d)) {}

  void InitWithId(CardId cardId) { txtDesc->SetText(describe(cardId)); }

  Ref<TextWell> txtDesc;

 private:
  std::function<std::string(CardId)> describe;
};

// What a skill point can be put on.
class CardSkillUpgradeSelection : public Component {
 public:
  void InitDesc(const std::string& text) { txtDesc->SetText(text); }
  void InitLevel(int points);
  void SetButtonState(bool isEnabled) { btnUpgrade->SetInteractable(isEnabled); }

  Ref<Label> txtLevel, txtDesc;
  Ref<Button> btnUpgrade;
};

// Where the skill points of the card on the page of upgrades are placed, and taken back.
class CardSkillMenu : public Component {
 public:
  // From which card level on a point on an option does something.
  using WorksFrom = std::function<int(CardId, int option)>;
  CardSkillMenu(CardUpgradeUI& page, WorksFrom worksFromLevel);

  void Awake() override;
  void OnShown() override { Refresh(); }

  Ref<CardUI> cardUI;
  Ref<CardInfoUI> cardInfoUI;
  Ref<CardAttributeIconsUI> cardAttributeUI;
  Ref<CardSkillInfoUI> cardSkillUI;

  Ref<Label> txtHeading, txtSkillPointsLeft;
  std::vector<Ref<CardSkillUpgradeSelection>> cardSkillUpgradeSelections;
  Ref<Node> refNoOptions;

  Ref<Label> txtPointsHelp;  // In the place of the reset, while no point is placed.
  Ref<Node> refSkillReset;
  Ref<Button> btnSkillUpgradeReset;
  Ref<Label> txtSkillUpgradeResetCost;

 private:
  void Refresh();
  void ShowOptions(CardId id);
  void ShowReset(CardId id);

  std::string Describe(CardId id, int option) const;

  Ref<CardUpgradeUI> ui;
  WorksFrom worksFrom;
};
