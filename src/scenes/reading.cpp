#include "scenes/reading.h"

#include "core/wx_localization.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"

StandardUI& AddReading(Node& scene, const char* title, const char* text) {
  constexpr Vec2 Size{720, 560};
  constexpr float Margin = 28, TextMargin = 22, ScrollBar = 24;
  auto [ui, page] = parts::AddDialog(scene, {.title = title, .size = Size, .awning = Paint::Leaf});
  const Vec2 paperSize{Size.x - 2 * Margin, Size.y - 124};
  Node& paper = parts::Paper(page, {.at = {Margin, 90}, .size = paperSize});
  ScrollView& scroll =
      parts::ScrollList(paper, {.at = {TextMargin, 10}, .size = paperSize - Vec2{TextMargin + 10, 24}});

  const float width = scroll.node.size.x - ScrollBar;
  const TextStyle style = parts::Reading(tint::Ink);
  const float height = Painter::MeasureText(WxLocalization::GetValue(text), style, width).y;
  parts::Text(scroll.Content(), {.size = {width, height}, .text = text, .style = style});
  return ui;
}
