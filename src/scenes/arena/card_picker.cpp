#include "modes/arena/card_pick_controller.h"
#include "scenes/arena/arena_screens.h"
#include "scenes/parts/block.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"

namespace {

// Most players' cards fit on two pages.
constexpr int Columns = 9, Rows = 4;
constexpr float SlotSize = 84;
constexpr Vec2 Start{34, 88}, Step{118, 116};
constexpr Vec2 DialogSize{1100, 628};
constexpr float FootY = 560;

CardPickItem& AddSlot(Node& box, Vec2 at) {
  Node& slot = box.AddChild("slot");
  slot.SetBox({at.x, at.y, SlotSize, SlotSize});
  auto& item = slot.Add<CardPickItem>();
  arena::Dress(item, true);
  item.txtName = parts::Text(box, {.at = at + Vec2{(SlotSize - Step.x) / 2, SlotSize},
                                   .size = {Step.x, 22},
                                   .style = parts::Aligned(parts::Body(14), Align::Centre)});

  Node& cover = parts::AddBox(box, {at.x, at.y, SlotSize, SlotSize}, "ui/round", tint::Shade);
  cover.Add<PointerTarget>();
  parts::Icon(cover, {20, 20}, 44, "icon/ui/check");
  item.refDisabled = cover;
  return item;
}

}  // namespace

void arena::BuildCardPicker(Node& scene) {
  auto [picker, box] = parts::AddDialog<CardPickController>(scene, {.title = "Arena/pick_title", .size = DialogSize});
  for (float row = 0; row < Rows; ++row) {
    for (float column = 0; column < Columns; ++column) {
      picker.cardPickItems.emplace_back(AddSlot(box, Start + Step * Vec2{column, row}));
    }
  }
  picker.refRemove = parts::Button(box, {.at = {34, FootY},
                                         .size = {230, 48},
                                         .text = "Arena/empty_plate",
                                         .colour = Paint::Coral,
                                         .onClick = Bind(picker, &CardPickController::Remove)})
                         .node;
  picker.pageArrows = parts::PageTurner(box, {.middle = {DialogSize.x / 2, FootY + 22},
                                              .onTurn = parts::BackOrOn(Bind(picker, &CardPickController::GoLeft),
                                                                        Bind(picker, &CardPickController::GoRight)),
                                              .labelWidth = 118});
}
