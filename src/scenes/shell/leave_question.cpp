#include "scenes/shell/leave_question.h"

#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"
#include "scenes/shell/backdrop.h"

namespace {

class LeaveDialog : public StandardUI {
 public:
  explicit LeaveDialog(std::function<parts::Words()> question) : chooseQuestion(std::move(question)) {}

  void OnOpened() override {
    parts::Say(*txtQuestion, chooseQuestion());
    StandardUI::OnOpened();
  }

  Ref<Label> txtQuestion;

 private:
  std::function<parts::Words()> chooseQuestion;
};

}  // namespace

StandardUI& AddLeaveQuestion(Node& holder, const LeaveQuestion& fields) {
  auto [ui, box] = parts::AddDialog<LeaveDialog>(
      holder, {.title = fields.title, .size = {480, 366}, .awning = Paint::Coral, .isClosable = false},
      fields.question);
  Node& view = parts::PrizeView(box, {.at = {28, 90}, .size = {424, 122}});
  parts::Standing(view, {fields.asker, {211, 116}, 0.5f});
  const TextStyle style = parts::Paragraph(18, tint::OnPlum, Align::Centre, parts::Dense);
  ui.txtQuestion = parts::CentredText(box, {.at = {28, 216}, .size = {424, 48}, .style = style});
  parts::Answers(box, {.at = {28, 268},
                       .leave = fields.leave,
                       .onLeave = fields.onLeave,
                       .goOn = "Generic/g_stay",
                       .onGoOn = Bind(static_cast<StandardUI&>(ui), &StandardUI::OnClosed)});
  return ui;
}
