#include "scenes/online/online_parts.h"

#include "core/texts/wx_localization.h"
#include "core/ui/layers.h"
#include "engine/base/format.h"
#include "engine/system/device.h"
#include "looks/rotate.h"
#include "online/account/player_sync_ui.h"
#include "online/cloud/generic_online_ui.h"
#include "records/ids/card_ids.h"
#include "scenes/parts/parts.h"
#include "scenes/shell/backdrop.h"

namespace online {

namespace {

Node& AddHidden(Node& parent, std::string name) {
  Node& node = parent.AddChild(std::move(name));
  node.Hide();
  return node;
}

}  // namespace

Node& Blocker(Node& parent) {
  Node& blocker = AddHidden(parent, "blocker");
  blocker.size = CanvasSize;
  blocker.Lift(layer::Gifts - 1);  // Over all dialogs, but never over a message.
  blocker.Add<PointerTarget>();
  return blocker;
}

Node& TurningPlate(Node& parent, Vec2 middle, float size) {
  Node& plate = parts::Icon(parent, middle - Vec2{size, size} * 0.5f, size, "icon/ui/plate").node;
  plate.Hide();
  plate.Add<Rotate>();
  return plate;
}

Node& AddNotice(Node& parent, Vec2 middle, const Notice& notice) {
  constexpr float Width = 590, Top = -232, Margin = 14;
  Node& node = AddHidden(parent, "notice");
  node.position = middle;
  const float bottom = notice.onAction ? 202 : 140;
  parts::Paper(node, {.at = {-Width / 2 - Margin, Top}, .size = {Width + 2 * Margin, bottom - Top}});
  Node& view = parts::PrizeView(node, {.at = {-Width / 2, Top + Margin}, .size = {Width, 254}});
  const Vec2 feet{view.size.x / 2, 216};
  parts::Plate(view, feet, parts::PlateKind::Own, 140);
  parts::Standing(view, {notice.speaker, feet, 0.8f});
  parts::Text(node, {.at = {-Width / 2, 48},
                     .size = {Width, 36},
                     .text = notice.title,
                     .style = parts::Aligned(parts::Title(24, tint::Ink), Align::Centre)});
  parts::Text(node, {.at = {-Width / 2, 86},
                     .size = {Width, 26},
                     .text = notice.detail,
                     .style = parts::Aligned(parts::Body(18, tint::OnPaper), Align::Centre)});
  if (notice.onAction) {
    parts::Button(node, {.at = {-120, 128}, .size = {240, 48}, .text = notice.action, .onClick = notice.onAction});
  }
  return node;
}

void AddStates(GenericOnlineUI& ui, Node& parent, Vec2 middle, const parts::Words& whyAccount) {
  const auto openAccount = [&scene = *ui.node.Parent()] { scene.GetInChildren<PlayerSyncUI>()->OnOpened(); };
  const std::string whichFile =
      Format(WxLocalization::GetValue("Online/offline_detail"), device::DataFolder().string());
  ui.refMustOnline = AddNotice(parent, middle,
                               {CardId::FrdNerd, "Online/offline", parts::Fixed(whichFile), "Online/try_again",
                                Bind(ui, &GenericOnlineUI::UpdateUI)});
  ui.refUserDoesNotExist =
      AddNotice(parent, middle, {CardId::NeuPizzaBoy, "Online/no_account", whyAccount, "Online/set_up", openAccount});
  ui.refUserExist = AddHidden(parent, "with an account");
  ui.refContent = AddHidden(*ui.refUserExist, "content");
  ui.refLoadingVisual = TurningPlate(*ui.refUserExist, middle, 96);
}

}  // namespace online
