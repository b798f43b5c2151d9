#include "scenes/leave_question.h"

#include "scenes/backdrop.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"

StandardUI& AddLeaveQuestion(Node& holder, const LeaveQuestion& fields) {
  auto [ui, box] = parts::AddDialog(
      holder, {.title = fields.title, .size = {480, 366}, .awning = Paint::Coral, .isClosable = false});
  Node& view = parts::PrizeView(box, {.at = {28, 90}, .size = {424, 122}});
  parts::Standing(view, {fields.asker, {211, 116}, 0.5f});
  parts::Text(box, {.at = {28, 222},
                    .size = {424, 36},
                    .text = fields.question,
                    .style = parts::Aligned(parts::Body(18, tint::OnPlum), Align::Centre)});
  parts::Button(box, {.at = {28, 268},
                      .size = {116, 68},
                      .text = fields.leave,
                      .colour = Paint::Coral,
                      .onClick = fields.onLeave,
                      .textSize = 22});
  parts::Button(
      box, {.at = {156, 268}, .size = {296, 68}, .text = "Generic/g_stay", .onClick = Bind(ui, &StandardUI::OnClosed)});
  return ui;
}
