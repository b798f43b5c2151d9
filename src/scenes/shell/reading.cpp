#include "scenes/shell/reading.h"

#include <algorithm>
#include <cmath>

#include "core/texts/wx_localization.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"

StandardUI& AddReading(Node& scene, const char* title, const char* text) {
  constexpr float Width = 720, HighestPaper = 436, Margin = 28, TextMargin = 22, ScrollBar = 24;
  constexpr float Above = 14, Below = 22;
  const float width = Width - 2 * Margin - TextMargin - 10 - ScrollBar;
  const TextStyle style = parts::Reading(tint::Ink);
  const float height = std::ceil(Painter::MeasureText(WxLocalization::GetValue(text), style, width).y);
  // As high as its text; what is longer scrolls.
  const Vec2 paperSize{Width - 2 * Margin, std::min(HighestPaper, height + Above + Below)};

  auto [ui, page] =
      parts::AddDialog(scene, {.title = title, .size = {Width, paperSize.y + 124}, .awning = Paint::Leaf});
  Node& paper = parts::Paper(page, {.at = {Margin, 90}, .size = paperSize});
  ScrollView& scroll =
      parts::ScrollList(paper, {.at = {TextMargin, Above}, .size = paperSize - Vec2{TextMargin + 10, Above + Below}});
  parts::Text(scroll.Content(), {.size = {width, height}, .text = text, .style = style});
  return ui;
}
