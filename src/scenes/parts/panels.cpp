#include "scenes/parts/panels.h"

#include "board/effects/gameplay_effects.h"
#include "engine/widgets/button.h"
#include "scenes/parts/block.h"
#include "scenes/parts/marks.h"
#include "scenes/parts/text.h"

namespace parts {

namespace {

void PutBeside(Node& look, const PanelTabFields& fields) {
  constexpr float IconSize = 32, Margin = 16, Gap = 8, TextAt = Margin + IconSize + Gap;
  const float height = look.size.y - 10;  // The lower end stands behind the edge of the screen.
  Icon(look, {Margin, (height - IconSize) / 2}, IconSize, fields.icon);
  Text(look, {.at = {TextAt, 0},
              .size = {look.size.x - TextAt - Gap, height},
              .text = fields.text,
              .style = Aligned(OnFace(17), Align::Left)});
}

void PutAbove(Node& look, const PanelTabFields& fields, const TextStyle& style) {
  constexpr float IconSize = 42, Top = 5;
  Icon(look, {(look.size.x - IconSize) / 2, Top}, IconSize, fields.icon);
  Text(look, {.at = {3, Top + IconSize},
              .size = {look.size.x - 6, style.size * 1.3f},
              .text = fields.text,
              .style = Aligned(style, Align::Centre)});
}

}  // namespace

PanelsController& AddPanelsController(Node& scene, Vec2 effectPlace) {
  Node& node = scene.AddChild("panels");
  node.position = effectPlace;
  auto& panels = node.Add<PanelsController>();
  panels.uiOpenCloseEffectTransform = node;
  panels.OpenCloseEffect.Add([](Vec2 place) { effects::Show(GameplayEffectType::UIOpenCloseEffect, place); });
  return panels;
}

AnimObjectSwitcher& PanelTab(Node& parent, const PanelTabFields& fields) {
  Node& tab = parent.AddChild("tab");
  tab.SetBox({fields.at.x, fields.at.y, fields.size.x, fields.size.y});
  tab.Add<::Button>();
  const bool isWide = fields.size.x > 1.5f * fields.size.y;

  Node& plain = AddBox(tab, {0, 0, fields.size.x, fields.size.y}, "ui/tab");
  Node& chosen = AddBox(tab, {0, -fields.higher, fields.size.x, fields.size.y + fields.higher}, "ui/tab/chosen");
  if (isWide) {
    PutBeside(plain, fields);
    PutAbove(chosen, fields, Title(17, tint::Ink));
  } else {
    PutAbove(plain, fields, Body(14));
    PutAbove(chosen, fields, Body(14, tint::Ink));
  }
  LightWith(tab, plain);
  chosen.Hide();
  return tab.Add<AnimObjectSwitcher>(std::vector<Ref<Node>>{plain, chosen});
}

void AddPanel(PanelsController& panels, PanelProperties properties) {
  if (properties.switcher) {
    properties.switcher->node.Get<::Button>()->Clicked.Add(Bind(panels, &PanelsController::OpenPanel, properties.id));
  }
  panels.panels.push_back(std::move(properties));
}

}  // namespace parts
