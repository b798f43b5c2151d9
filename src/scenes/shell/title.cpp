#include "core/dialogs/default_button.h"
#include "core/dialogs/standard_ui.h"
#include "looks/figure_cast.h"
#include "meta/title/title_screen_controller.h"
#include "records/ids/card_ids.h"
#include "scenes/parts/parts.h"
#include "scenes/scene_builders.h"
#include "scenes/shell/backdrop.h"
#include "scenes/shell/settings.h"
#include "scenes/tutorial/lesson_overlay.h"

namespace {

constexpr parts::StandingFields Cast[] = {
    {CardId::EggyThoth, {213, 440}, 0.6f},
    {CardId::FrdFisherman, {326, 445}, 0.54f},
    {CardId::SeabieAnglerPuff, {967, 445}, 0.56f},
    {CardId::EggyMinato, {1069, 440}, 0.6f},
    {CardId::FrdPrincess, {436, 468}, 0.72f},
    {CardId::FrdEngineer, {846, 468}, 0.72f},
    {CardId::MsiaHangTiger, {553, 536}, 0.92f, true},
    {CardId::FrdChef, {735, 536}, 0.92f},
    {CardId::MsiaSlipperAuntie, {148, 602}, 1.04f},
    {CardId::HawaiiDrumFlamer, {1134, 602}, 0.86f},
    {CardId::SeabieMermei, {346, 652}, 0.9f},
    {CardId::EggyIset, {937, 655}, 0.92f},
};

}  // namespace

void BuildTitle(Node& root) {
  Node& lawn = parts::PicnicLawn(root);
  for (const auto& somebody : Cast) parts::Standing(lawn, somebody);
  auto& title = root.Add<TitleScreenController>();

  title.logo = parts::Scenery(root, "scenery/logo", {290, 34, 700, 300});
  Node& slate = parts::Slate(root, {.at = {16, 676}, .size = {350, 32}});
  title.version =
      parts::Text(slate, {.at = {15, 0}, .size = {320, 32}, .style = parts::Aligned(parts::Body(14), Align::Centre)});

  title.activator = parts::Button(root, {.at = {490, 580},
                                         .size = {300, 68},
                                         .text = "Generic/g_start",
                                         .onClick = Bind(title, &TitleScreenController::StartGame),
                                         .textSize = 32,
                                         .sound = AudioId::Undefined})  // The game starts with one of its own.
                        .node;
  title.activator->Add<DefaultButton>();
  title.activator->Hide();
  Button& gear = parts::IconButton(root, {.at = {1216, 12}, .icon = "icon/ui/gear"});
  gear.Clicked.Add(Bind(AddSettings(root), &StandardUI::OnOpened));
  title.blackFade = parts::Swatch(root, {-20, -20, 1320, 760}, tint::Ink);
  AddTutorial(root);
}

std::vector<std::string> TitlePictures() {
  std::vector<std::string> pictures = {"scenery/lawn", "scenery/title_blanket", "scenery/logo"};
  for (const auto& somebody : Cast) pictures.push_back(CastMember::Find(ToInt(somebody.id)).path + "/body");
  return pictures;
}
