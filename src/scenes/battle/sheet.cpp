#include "scenes/battle/sheet.h"

#include "engine/draw/sprite.h"
#include "engine/input/pointer.h"
#include "engine/scene/world.h"
#include "scenes/board/orders.h"
#include "scenes/parts/buttons.h"
#include "scenes/parts/scenery.h"

namespace {

constexpr float OpenSeconds = 0.22f, CloseSeconds = 0.16f;
constexpr Vec2 ShrinkPoint{640, 108};
constexpr float SmallField = 0.58f;
constexpr float SinkDistance = 260;
constexpr Rect SheetBox{0, 364, 1280, 356};
constexpr float HiddenY = 264;  // Where the sheet's edge lies on that of the table's cloth.

}  // namespace

SheetRoom::SheetRoom(Node& f, const std::vector<Ref<Node>>& nodes) : field(f) {
  for (const Ref<Node>& sunk : nodes) sinking.push_back({sunk, sunk->position.y});
}

void SheetRoom::Enter(Callback<> leave) {
  if (const Callback<> before = std::exchange(occupant, {})) before();
  occupant = std::move(leave);
  SetOpen(true);
}

void SheetRoom::Leave() {
  occupant = {};
  SetOpen(false);
}

void SheetRoom::SetOpen(bool isOpen) {
  const float target = isOpen ? 1 : 0;
  World::Get().tweens.Start(*this, tweenKey,
                            Tween<float>{.from = openness,
                                         .to = target,
                                         .seconds = isOpen ? OpenSeconds : CloseSeconds,
                                         .easing = Easing::CubicOut,
                                         .step = [this](float value, float) { Arrange(value); }});
}

void SheetRoom::Arrange(float value) {
  openness = value;
  const float scale = Lerp(1, SmallField, openness);
  field->scale = {scale, scale};
  field->position = ShrinkPoint * (1 - scale);
  for (const Sinking& sunk : sinking) sunk.node->position.y = sunk.y + openness * SinkDistance;
}

void BattleSheet::OnOpened() {
  if (isOpen) return;
  isOpen = true;
  root->Show();
  room->Enter(Bind(static_cast<StandardUI&>(*this), &StandardUI::OnClosed));
  SlideTo(0, OpenSeconds, {});
  OnOpenedManualUpdate();
  Opened.Raise();
}

void BattleSheet::OnClosed() {
  if (!isOpen) return;
  isOpen = false;
  room->Leave();
  SlideTo(HiddenY, CloseSeconds, [this] { root->Hide(); });
  OnClosedManualUpdate();
  Closed.Raise();
}

void BattleSheet::SlideTo(float y, float seconds, std::function<void()> done) {
  World::Get().tweens.Start(*this, tweenKey,
                            Tween<float>{.from = root->position.y,
                                         .to = y,
                                         .seconds = seconds,
                                         .easing = Easing::CubicOut,
                                         .step = [this](float value, float) { root->position.y = value; },
                                         .done = std::move(done)});
}

BattleSheet& AddSheet(Node& scene, SheetRoom& room, const std::string& name) {
  Node& holder = scene.AddChild(name);
  holder.order = order::Sheets;
  Node& root = holder.AddChild("root");
  root.position.y = HiddenY;
  root.Hide();
  parts::Scenery(root, "scenery/sheet", SheetBox).Add<PointerTarget>();
  Node& content = root.AddChild("content");
  BattleSheet& sheet = holder.Add<BattleSheet>(room, content);
  sheet.root = root;
  parts::CloseButton(root, {1228, 364}, Bind(static_cast<StandardUI&>(sheet), &StandardUI::OnClosed));
  return sheet;
}
