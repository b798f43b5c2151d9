#include "cards/upgrades/card_skill_menu.h"

#include "cards/catalogue/card_factory.h"
#include "cards/catalogue/card_texts.h"
#include "cards/upgrades/card_upgrade_ui.h"
#include "cards/upgrades/card_upgrading.h"
#include "core/constants/game_constants.h"
#include "core/texts/text_sections.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "engine/base/format.h"

void CardSkillUpgradeSelection::InitLevel(int points) { txtLevel->SetText(CardTexts::GetLevelText(points)); }

CardSkillMenu::CardSkillMenu(CardUpgradeUI& page, WorksFrom worksFromLevel)
    : ui(page), worksFrom(std::move(worksFromLevel)) {}

void CardSkillMenu::Awake() { ui->Changed.Add(Bind(*this, &CardSkillMenu::Refresh)); }

void CardSkillMenu::Refresh() {
  const CardId id = ui->Shown();
  if (id == NoCard) return;
  cardUI->InitWithId(id);
  cardInfoUI->InitWithId(id);
  cardAttributeUI->InitAttributeIcons(id);
  cardSkillUI->InitWithId(id);
  ShowOptions(id);
  ShowReset(id);
}

std::string CardSkillMenu::Describe(CardId id, int option) const {
  const CardUpgradePointData& data =
      CardFactory::Instance().GetCardUpgradePointPack(id)->upgradePoints.at(static_cast<size_t>(option));
  const std::string text =
      Format(WxLocalization::GetValue(WxLocalization::UpgradePointDesc + data.lkPassiveDescription), data.value);
  const int level = worksFrom(id, option);
  if (Player().GetCardLevel(id) >= level) return text;
  return text + "\n" + Format(WxLocalization::GetValue("Generic/g_point_works_from"), level);
}

void CardSkillMenu::ShowOptions(CardId id) {
  const auto& options = CardFactory::Instance().GetCardUpgradePointPack(id)->upgradePoints;
  const CardUpgradePointsRuntime points = Player().GetCardUpgradePoints(id);
  const int left = CardUpgrading::PointsLeft(id);
  for (size_t i = 0; i < cardSkillUpgradeSelections.size(); ++i) {
    CardSkillUpgradeSelection& row = *cardSkillUpgradeSelections[i];
    row.node.SetShown(i < options.size());
    if (i >= options.size()) continue;
    const auto option = static_cast<int>(i);
    row.InitDesc(Describe(id, option));
    row.InitLevel(points.GetValue(option));
    row.SetButtonState(left > 0);
  }
  txtHeading->SetText(
      WxLocalization::GetValue(options.empty() ? "Generic/g_nothing_to_grow" : "Generic/g_choose_what_grows"));
  refNoOptions->SetShown(options.empty());
  txtSkillPointsLeft->node.Parent()->SetShown(!options.empty());
  txtSkillPointsLeft->SetText(Format(WxLocalization::GetValue("Generic/g_points_left"), left));
}

void CardSkillMenu::ShowReset(CardId id) {
  const int price = CardUpgrading::ResetPrice(id);
  const bool isAffordable = Player().Data().gem >= price;
  refSkillReset->SetShown(price > 0);
  txtPointsHelp->node.SetShown(price == 0 && !refNoOptions->IsShown());
  txtPointsHelp->SetText(WxLocalization::GetValue(CardUpgrading::PointsLeft(id) > 0 ? "Generic/g_points_stay"
                                                                                    : "Generic/g_no_points_yet"));
  btnSkillUpgradeReset->SetInteractable(isAffordable);
  const std::string gems = std::to_string(price);
  txtSkillUpgradeResetCost->SetText(isAffordable ? GameConstants::GreenThis(gems) : GameConstants::RedThis(gems));
}
