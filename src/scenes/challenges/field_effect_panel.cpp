/*
 * Builds the panel in the corner of the board that shows the field effects as medals and unfolds
 * to explain one. The parts are collected in a Parts value, which is moved into the
 * ChallengeFieldEffectUI at the very end and so must be complete by then. Height follows the
 * fading of the text, so there is no separate animation for it.
 */
#include "core/animated/canvas_group_mator.h"
#include "engine/widgets/stack.h"
#include "modes/challenges/challenge_field_effect_ui.h"
#include "scenes/board/orders.h"
#include "scenes/challenges/challenge_screens.h"
#include "scenes/parts/parts.h"

namespace {

constexpr float PanelWidth = 196, LowHeight = 106, FullHeight = 236, MedalSize = 52;

// The panel is as high as its text is in sight.
class Unfolding : public Component {
 public:
  explicit Unfolding(Node& t) : text(t) {}
  // With the text's alpha at 0 the height is 106, at 0.5 it is 171 and at 1 it is 236.
  void Layout() override { node.size.y = LowHeight + (FullHeight - LowHeight) * text->alpha; }

 private:
  Ref<Node> text;
};

CanvasGroupMator& AddRow(Node& panel) {
  Node& row = panel.AddChild("medals");
  row.SetBox({0, 40, PanelWidth, MedalSize});
  row.Add<Stack>(Axis::Row, StackRules{.gap = 8, .along = Side::Middle});
  return row.Add<CanvasGroupMator>(CanvasGroupMator::Settings{.switchTime = 0.4f});
}

}  // namespace

ChallengeFieldEffectUI& challenges::BuildFieldEffectPanel(Node& root) {
  Node& panel = parts::Panel(root, {.at = {16, 76}, .size = {PanelWidth, LowHeight}});
  panel.order = order::Screen;
  // The slate reaches from 102 to 222, well below the folded panel; without clipping it would hang
  // out.
  panel.clipsChildren = true;
  parts::Text(panel, {.at = {0, 6},
                      .size = {PanelWidth, 30},
                      .text = "Challenges/field_effects",
                      .style = parts::Aligned(parts::Title(17), Align::Centre)});
  ChallengeFieldEffectUI::Parts view;
  // Both rows take the same box, one over the other, and each can fade by itself.
  view.rows = {AddRow(panel), AddRow(panel)};
  view.indicatorPrefab = FieldEffectMedal(MedalSize);
  view.panel = panel.Add<CanvasGroupMator>();
  Node& slate = parts::Slate(panel, {.at = {11, 102}, .size = {PanelWidth - 22, 120}});
  view.detail = slate.Add<CanvasGroupMator>();
  view.txtEffectShortDescription =
      parts::Text(slate, {.at = {11, 9},
                          .size = {PanelWidth - 42, 104},
                          .style = parts::Paragraph(16, tint::White, Align::Left, parts::Dense)});
  panel.Add<Unfolding>(slate);
  return root.Add<ChallengeFieldEffectUI>(std::move(view));
}
