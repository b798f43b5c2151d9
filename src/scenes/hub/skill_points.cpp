#include "board/card/card_skill_texts.h"
#include "cards/catalogue/card_factory.h"
#include "cards/catalogue/card_texts.h"
#include "cards/upgrades/card_upgrading.h"
#include "core/shell/text_sections.h"
#include "core/shell/wx_localization.h"
#include "data/player_data_controller.h"
#include "engine/base/format.h"
#include "scenes/details/card_info_look.h"
#include "scenes/details/text_well.h"
#include "scenes/hub/upgrade_parts.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"
#include "scenes/shell/backdrop.h"

namespace {

constexpr size_t MostOptions = 4;

// What a skill point can be put on.
struct CardSkillUpgradeSelection {
  Node& row;
  Label &level, &description;
  Button& place;

  void Show(const CardUpgradePointData& option, int points, bool canPlace) const {
    level.SetText(CardTexts::GetLevelText(points));
    description.SetText(
        Format(WxLocalization::GetValue(WxLocalization::UpgradePointDesc + option.lkPassiveDescription), option.value));
    place.SetInteractable(canPlace);
  }
};

class SkillPoints : public Component {
 public:
  struct Parts {
    CardUI& face;
    Label &level, &rarity;
    CardAttributeIconsUI& attributes;
    TextWell& skill;
    Label &heading, &pointsLeft;
    std::vector<CardSkillUpgradeSelection> options;
    Node& noOptions;
    Node& reset;
    Button& resetButton;
    Label& resetPrice;
  };
  SkillPoints(CardUpgradeUI& u, Parts p) : upgrades(u), view(std::move(p)) {}

  void Awake() override { upgrades.Changed.Add(Bind(*this, &SkillPoints::Refresh)); }
  void OnShown() override { Refresh(); }

 private:
  void Refresh() {
    const CardId id = upgrades.Shown();
    if (id == CardId::Undefined) return;
    ShowCard(id);
    ShowOptions(id);
    ShowReset(id);
  }

  void ShowCard(CardId id) {
    view.face.InitWithId(id);
    view.level.SetText(CardTexts::GetLevelText(PlayerDataController::Instance()->GetCardLevel(id)));
    parts::ShowRarity(view.rarity, CardFactory::Instance().GetRarity(id));
    view.attributes.InitAttributeIcons(id);
    view.skill.SetText(CardSkillTexts::Describe(id));
  }

  void ShowOptions(CardId id) {
    const auto& options = CardFactory::Instance().GetCardUpgradePointPack(id)->upgradePoints;
    const CardUpgradePointsRuntime points = PlayerDataController::Instance()->GetCardUpgradePoints(id);
    const int left = CardUpgrading::PointsLeft(id);
    for (size_t i = 0; i < view.options.size(); ++i) {
      view.options[i].row.SetShown(i < options.size());
      if (i < options.size()) view.options[i].Show(options[i], points.GetValue(static_cast<int>(i)), left > 0);
    }
    parts::Say(view.heading, options.empty() ? "Generic/g_nothing_to_grow" : "Generic/g_choose_what_grows");
    view.noOptions.SetShown(options.empty());
    view.pointsLeft.node.Parent()->SetShown(!options.empty());
    view.pointsLeft.SetText(Format(WxLocalization::GetValue("Generic/g_points_left"), left));
  }

  void ShowReset(CardId id) {
    const int price = CardUpgrading::ResetPrice(id);
    const bool isAffordable = PlayerDataController::Instance()->Data().gem >= price;
    view.reset.SetShown(price > 0);
    view.resetButton.SetInteractable(isAffordable);
    view.resetPrice.SetText(std::to_string(price));
    view.resetPrice.style.colour = isAffordable ? tint::White : tint::TooFew;
  }

  CardUpgradeUI& upgrades;
  Parts view;
};

CardSkillUpgradeSelection AddOption(Node& box, CardUpgradeUI& upgrades, int option) {
  Node& row = parts::Paper(box, {.at = {253, 228 + 62 * static_cast<float>(option)}, .size = {470, 57}});
  Node& well = parts::Slate(row, {.at = {11, 11}, .size = {92, 34}});
  return {.row = row,
          .level = parts::Text(well, {.size = {92, 34}, .style = parts::Aligned(parts::Body(16), Align::Centre)}),
          .description = parts::Text(row, {.at = {115, 0}, .size = {244, 53}, .style = parts::Body(17, tint::Ink)}),
          .place = parts::Button(row, {.at = {367, 10},
                                       .size = {92, 36},
                                       .text = parts::Fixed("+1"),
                                       .onClick = Bind(upgrades, &CardUpgradeUI::SkillUpgradeClicked, option)})};
}

// Stands in the place of the options and of their reset.
Node& AddNoOptions(Node& box) {
  Node& paper = parts::Paper(box, {.at = {253, 228}, .size = {470, 339}});
  parts::Standing(paper, {.id = CardId::FrdNerd, .at = {235, 196}, .scale = 0.8f});
  parts::Text(paper, {.at = {24, 216},
                      .size = {422, 110},
                      .text = "Generic/g_no_skill_help",
                      .style = parts::Aligned(parts::Reading(tint::Ink), Align::Centre)});
  return paper;
}

}  // namespace

StandardUI& hub::BuildSkillPoints(Node& scene, CardUpgradeUI& upgrades) {
  auto [ui, box] = parts::AddDialog(scene, {.title = "Generic/g_skillpoints", .size = {744, 592}});
  const auto centred = [](TextStyle style) { return parts::Aligned(style, Align::Centre); };
  CardUI& face = parts::CardFace(box, {33, 111}, 176);
  Label& level = parts::Text(box, {.at = {33, 363}, .size = {176, 28}, .style = centred(parts::Body(18))});
  Label& rarity = parts::RarityTag(box, {66, 394});
  CardAttributeIconsUI& attributes = AddAttributeIcons(box, {121, 452});
  TextWell& skill = AddTextWell(box, {.at = {253, 99}, .size = {470, 86}});
  Label& heading = parts::Text(box, {.at = {253, 190}, .size = {310, 34}, .style = parts::Title(20)});
  Node& left = parts::Slate(box, {.at = {567, 190}, .size = {156, 32}});
  Label& pointsLeft = parts::Text(left, {.size = {156, 32}, .style = centred(parts::Body(16, tint::Enough))});
  std::vector<CardSkillUpgradeSelection> options;
  for (size_t i = 0; i < MostOptions; ++i) options.push_back(AddOption(box, upgrades, static_cast<int>(i)));

  Node& reset = parts::Slate(box, {.at = {25, 489}, .size = {696, 78}});
  parts::Icon(reset, {20, 23}, 32, "icon/ui/undo");
  parts::Text(reset, {.at = {68, 0}, .size = {390, 78}, .text = "Generic/g_reset_points", .style = parts::Body(17)});
  const parts::PriceButtonParts button =
      parts::PriceButton(reset, {.at = {472, 15},
                                 .size = {208, 48},
                                 .text = "Generic/g_reset",
                                 .icon = "icon/currencies/gems",
                                 .colour = Paint::Coral,
                                 .onClick = Bind(upgrades, &CardUpgradeUI::ResetThisCardSkillUpgrade)});
  box.Add<SkillPoints>(upgrades, SkillPoints::Parts{.face = face,
                                                    .level = level,
                                                    .rarity = rarity,
                                                    .attributes = attributes,
                                                    .skill = skill,
                                                    .heading = heading,
                                                    .pointsLeft = pointsLeft,
                                                    .options = std::move(options),
                                                    .noOptions = AddNoOptions(box),
                                                    .reset = reset,
                                                    .resetButton = button.button,
                                                    .resetPrice = button.price});
  return ui;
}
