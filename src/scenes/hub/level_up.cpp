#include "cards/upgrades/card_upgrade_popup.h"
#include "core/dialogs/default_button.h"
#include "scenes/hub/upgrade_parts.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"

void hub::BuildLevelUp(Node& scene, CardUpgradeUI& upgrades) {
  constexpr float CardWidth = 160, RaysSize = 130;
  auto [ui, box] = parts::AddDialog<CardUpgradePopup>(
      scene, {.title = "Generic/g_level_up", .size = {426, 592}, .awning = Paint::Sun, .isClosable = false});
  Node& view = parts::PrizeView(box, {.at = {26, 100}, .size = {374, 349}});
  ui.cardUI = parts::CardFace(view, {(374 - CardWidth) / 2, 16}, CardWidth);
  Node& place = view.AddChild("stars");
  place.position = {374 / 2, 295};
  Node& rays = place.AddChild("rays");
  parts::Icon(rays, {-RaysSize / 2, -RaysSize / 2}, RaysSize, "effect/rays").look.isAdditive = true;
  ui.stars = place.Add<LevelStars>();
  ui.stars->rays = rays;
  Button& done = parts::Button(box, {.at = {83, 480},
                                     .size = {260, 68},
                                     .text = "Generic/g_done",
                                     .onClick = Bind(static_cast<StandardUI&>(ui), &StandardUI::OnClosed)});
  done.node.Add<DefaultButton>();
  upgrades.LeveledUp.Add(Bind(ui, &CardUpgradePopup::Show));
}
