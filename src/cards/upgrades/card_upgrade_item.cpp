#include "cards/upgrades/card_upgrade_item.h"

#include "cards/upgrades/card_upgrading.h"
#include "core/constants/game_constants.h"
#include "data/player.h"

void CardUpgradeItem::Init(CardId id) {
  const PlayerDataController& player = Player();
  const bool isOwned = player.CardOwnCount(id) > 0;
  const bool canBeRaised = CardUpgrading::PriceOf(id).IsAffordable();
  node.Show();
  imgThumb->Show(id);
  imgThumb->SetGrey(!isOwned);
  txtLevel->SetText(std::to_string(player.GetCardLevel(id)));
  txtLevel->style.colour = canBeRaised ? GameConstants::SufficientColor : GameConstants::NormalLevelColor;
  refLevel->SetShown(isOwned);
  const int points = CardUpgrading::PointsLeft(id);
  txtSkillPointsLeft->SetText(points > 0 ? "+" + std::to_string(points) : "");
  btnClicker->SetInteractable(isOwned);
}

void CardUpgradeItem::Empty() { node.Hide(); }

void CardUpgradeItem::SetSelection(bool selected) {
  imgBG->look.tint = selected ? GameConstants::ColorSkyBlue : GameConstants::ColorDarkPaper;
  refRing->SetShown(selected);
}
