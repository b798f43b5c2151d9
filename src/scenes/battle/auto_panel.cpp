#include "scenes/battle/auto_panel.h"

#include "core/shell/audio_manager.h"
#include "engine/scene/world.h"
#include "scenes/board/orders.h"
#include "scenes/parts/parts.h"
#include "tap/auto_tap.h"
#include "tap/tap_controller.h"

namespace {

constexpr Rect Box{1068, 64, 196, 232};
constexpr float ClosedHeight = 44, HeadHeight = 38, RowHeight = 31;
constexpr float SlideSeconds = 0.2f;

constexpr std::array<const char*, AutoUI::Count> Names = {
    "Battle/auto_tap",           "Battle/auto_draw",         "Battle/auto_place_neutrals", "Battle/auto_stack_neutrals",
    "Battle/auto_place_friends", "Battle/auto_stack_friends"};

}  // namespace

void AutoUI::Awake() {
  for (size_t i = 0; i < Count; ++i) {
    parts.toggles[i]->Changed.Add([this, i](bool isOn) { Apply(static_cast<AutoType>(i), isOn); });
  }
}

void AutoUI::ToggleAutoUI() {
  isOpen = !isOpen;
  AudioManager::Play(isOpen ? AudioId::SFX_GenericButtonPress : AudioId::SFX_GenericClosePress);
  const auto step = [this](float height, float) {
    parts.panel->size.y = height;
    parts.rows->size.y = height - HeadHeight - 8;
  };
  World::Get().tweens.Start(*this, "auto panel",
                            Tween<float>{.from = parts.panel->size.y,
                                         .to = isOpen ? Box.h : ClosedHeight,
                                         .seconds = SlideSeconds,
                                         .easing = Easing::CubicOut,
                                         .step = step});
  parts.arrow->angle = isOpen ? 0 : 180;
}

void AutoUI::DoToggle(AutoType type, bool state) { parts.toggles[static_cast<size_t>(type)]->Set(state); }

void AutoUI::SetAll(bool state) {
  for (const Ref<Toggle>& toggle : parts.toggles) toggle->Set(state);
}

void AutoUI::Apply(AutoType type, bool isOn) {
  using Config = AutoDeploy::Config;
  switch (type) {
    case AutoType::Tap:
      return parts.autoTap->SetAutoTap(isOn);
    case AutoType::Draw:
      return parts.autoDraw->SetAutoDraw(isOn);
    case AutoType::DeployNeutrals:
      return parts.autoDeploy->SetConfigState(Config::DeployNeutral, isOn);
    case AutoType::StackNeutrals:
      return parts.autoDeploy->SetConfigState(Config::StackNeutral, isOn);
    case AutoType::DeployFriends:
      return parts.autoDeploy->SetConfigState(Config::DeployFriends, isOn);
    case AutoType::StackFriends:
      return parts.autoDeploy->SetConfigState(Config::StackFriends, isOn);
  }
}

AutoUI& BuildAutoPanel(Node& scene, HandController& hand, AutoTap& autoTap) {
  AutoUI::Parts view;
  // They play on while the panel is hidden.
  Node& holder = scene.AddChild("auto play");
  view.autoTap = autoTap;
  view.autoDraw = holder.Add<AutoDraw>(hand);
  view.autoDeploy = holder.Add<AutoDeploy>(hand);

  Node& panel = parts::Panel(holder, {.at = Box.Position(), .size = Box.Size()});
  panel.order = order::Screen;
  view.panel = panel;
  Node& head = panel.AddChild("head");
  head.size = {Box.w, HeadHeight};
  Button& button = head.Add<Button>(ButtonLook{.pressDepth = 2});
  parts::Text(button.Content(), {.at = {14, 2},
                                 .size = {Box.w - 28, HeadHeight},
                                 .text = "Battle/auto_play",
                                 .style = parts::Aligned(parts::Title(17), Align::Centre)});
  Image& arrow = parts::Icon(button.Content(), {Box.w - 32, 14}, 14, "icon/ui/arrow-up");
  view.arrow = arrow.node;

  Node& rows = panel.AddChild("rows");
  rows.SetBox({0, HeadHeight, Box.w, Box.h - HeadHeight - 8});
  rows.clipsChildren = true;
  view.rows = rows;
  for (size_t i = 0; i < AutoUI::Count; ++i) {
    view.toggles[i] = parts::ToggleRow(rows, {.at = {15, static_cast<float>(i) * RowHeight},
                                              .size = {Box.w - 28, RowHeight},
                                              .text = Names[i],
                                              .style = parts::Body(15)});
  }
  AutoUI& ui = holder.Add<AutoUI>(std::move(view));
  button.Clicked.Add(Bind(ui, &AutoUI::ToggleAutoUI));
  return ui;
}
