#include "modes/arena/card_pick_controller.h"
#include "scenes/arena/arena_screens.h"
#include "scenes/parts/block.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"

namespace {

constexpr int Columns = 4, Rows = 2;
constexpr float SlotSize = 116;

CardPickItem& AddSlot(Node& box, Vec2 at) {
  Node& slot = box.AddChild("slot");
  slot.SetBox({at.x, at.y, SlotSize, SlotSize});
  auto& item = slot.Add<CardPickItem>();
  arena::Dress(item, true);
  item.txtName = parts::Text(box, {.at = at + Vec2{-6, SlotSize},
                                   .size = {SlotSize + 12, 24},
                                   .style = parts::Aligned(parts::Body(16), Align::Centre)});

  Node& cover = parts::AddBox(box, {at.x, at.y, SlotSize, SlotSize}, "ui/round", tint::Shade);
  cover.Add<PointerTarget>();
  parts::Icon(cover, {34, 34}, 48, "icon/ui/check");
  item.refDisabled = cover;
  return item;
}

}  // namespace

void arena::BuildCardPicker(Node& scene) {
  auto [picker, box] = parts::AddDialog<CardPickController>(scene, {.title = "Arena/pick_title", .size = {600, 496}});
  for (float row = 0; row < Rows; ++row) {
    for (float column = 0; column < Columns; ++column) {
      picker.cardPickItems.emplace_back(AddSlot(box, {44 + 132 * column, 100 + 152 * row}));
    }
  }
  picker.refRemove = parts::Button(box, {.at = {44, 416},
                                         .size = {230, 48},
                                         .text = "Arena/empty_plate",
                                         .colour = Paint::Coral,
                                         .onClick = Bind(picker, &CardPickController::Remove)})
                         .node;
  picker.txtPage =
      parts::Text(box, {.at = {398, 418}, .size = {110, 44}, .style = parts::Aligned(parts::Body(17), Align::Centre)});
  picker.refArrowLeft =
      parts::ArrowButton(box, {350, 418}, parts::Way::Left, Bind(picker, &CardPickController::GoLeft)).node;
  picker.refArrowRight =
      parts::ArrowButton(box, {512, 418}, parts::Way::Right, Bind(picker, &CardPickController::GoRight)).node;
}
