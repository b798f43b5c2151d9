#include "scenes/shell/gift_dialog.h"

#include "cards/rewards/gift_popup.h"
#include "core/animated/pops_out.h"
#include "core/dialogs/default_button.h"
#include "core/ui/layers.h"
#include "scenes/parts/parts.h"

namespace {

// A long description takes two smaller lines.
void FitTitle(Label& title) {
  title.style = parts::Aligned(parts::Title(), Align::Centre);
  if (Painter::MeasureText(title.Text(), title.style).x * 0.8f <= title.node.size.x) return;
  title.style.size = 19;
  title.style.lineHeight = 1.2f;
  title.style.wraps = true;
}

void AddPrize(Node& view, GiftPopup& popup) {
  Node& prize = view.AddChild("prize");
  prize.position = view.size * 0.5f;
  popup.refItemParent = prize.Add<PopsOut>();
  popup.imgGenericItem = parts::Icon(prize, {-80, -112}, 160, "icon/ui/gift");
  popup.normalCardUIInstance = parts::CardFace(prize, {-75, -112}, 150);
  popup.txtName = parts::Text(prize, {.at = {-190, 80}, .size = {380, 40}, .style = parts::OnFace(26)});
  popup.txtGenericItemCount = parts::GainBadge(prize, {92, 34});
  popup.txtGenericItemCount->node.Parent()->scale = {1.7f, 1.7f};
}

}  // namespace

void AddGiftPopup(Node& scene) {
  scene.Build("gift popup", [](Node& holder) {
    holder.order = layer::Gifts;
    GiftPopup& popup = holder.Add<GiftPopup>();
    Node& box = parts::Dialog(holder, {.awning = Paint::Coral, .isClosable = false});
    popup.root = box;
    popup.txtDescription = parts::Text(box, {.at = {36, 35}, .size = {408, 48}});
    popup.txtDescription->ValueChanged.Add([&title = *popup.txtDescription] { FitTitle(title); });
    popup.btnClose = parts::CloseButton(box, {box.size.x - 28, 18}, Bind(popup, &GiftPopup::OnCancelled)).node;
    AddPrize(parts::PrizeView(box, {.at = {26, 87}, .size = {428, 288}}), popup);
    parts::Button(box, {.at = {110, 394},
                        .size = {260, 68},
                        .text = "Generic/g_gift_collect",
                        .onClick = Bind(popup, &GiftPopup::OnClaimed)})
        .node.Add<DefaultButton>();
    popup.txtWaiting = parts::Text(
        box,
        {.at = {110, 464}, .size = {260, 24}, .style = parts::Aligned(parts::Body(16, tint::OnPlum), Align::Centre)});
  });
}
