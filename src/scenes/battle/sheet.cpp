#include "scenes/battle/sheet.h"

#include "engine/input/pointer.h"
#include "scenes/board/orders.h"
#include "scenes/parts/buttons.h"
#include "scenes/parts/scenery.h"

namespace {

constexpr Rect SheetBox{0, 364, 1280, 356};

}  // namespace

BattleSheet& AddSheet(Node& scene, SheetRoom& room, const std::string& name) {
  Node& holder = scene.AddChild(name);
  holder.order = order::Sheets;
  Node& root = holder.AddChild("root");
  root.position.y = BattleSheet::HiddenY;
  root.Hide();
  parts::Scenery(root, "scenery/sheet", SheetBox).Add<PointerTarget>();
  Node& content = root.AddChild("content");
  BattleSheet& sheet = holder.Add<BattleSheet>(room, content);
  sheet.root = root;
  sheet.btnClose = parts::CloseButton(root, {1228, 364}, Bind(static_cast<StandardUI&>(sheet), &StandardUI::OnClosed));
  return sheet;
}
