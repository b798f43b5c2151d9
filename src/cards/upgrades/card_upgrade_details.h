#pragma once

#include <functional>

#include "cards/upgrades/card_upgrading.h"
#include "cards/views/card_info_ui.h"
#include "cards/views/card_thumbnail.h"
#include "core/ui/text_well.h"

class CardUpgradeUI;
struct CardUpgradeData;

// Beside the list of upgrades: what each level gives the chosen card, and what the next one takes.
class CardUpgradeDetails : public Component {
 public:
  // "+10% Attack". Skills live on the board, so the scene says who knows their words.
  using DescribeStep = std::function<std::string(CardId, const CardUpgradeData&)>;
  CardUpgradeDetails(CardUpgradeUI& page, DescribeStep describe);

  void Init(CardId cardId);

  void Awake() override;
  void OnShown() override { Refresh(); }

  Ref<Node> refUpgradeDetails;
  Ref<Node> refHint;  // Stands in their place while no card is chosen.
  Ref<CardThumbnail> imgCardIcon;
  Ref<CardInfoUI> cardInfoUI;
  Ref<TextWell> txtUpgradeDetails;
  Ref<Label> txtCardCount, txtUpgradeCost;
  Ref<Image> imgUpgradeCostBook;
  Ref<Node> btnUpgrade;
  Ref<Label> txtMissing;  // Stands in its place.
  Ref<Label> txtSkillPointsLeft;

 private:
  void Refresh();
  void ShowSteps(CardId id);
  void ShowPrice(const CardUpgrading::Price& price);

  Ref<CardUpgradeUI> ui;
  DescribeStep describeStep;
};
