#include "scenes/parts/dialogs.h"

#include "core/dialogs/default_button.h"
#include "core/ui/layers.h"
#include "engine/scene/node.h"
#include "scenes/parts/buttons.h"
#include "scenes/parts/text.h"

namespace parts {

namespace {

// Puts a dialog above its siblings whenever its root is shown.
class InFront : public Component {
 public:
  explicit InFront(Node& d) : dialog(d) {}
  void OnShown() override { dialog->MoveToIndex(dialog->Parent()->Children().size()); }

 private:
  Ref<Node> dialog;
};

}  // namespace

void OpenInFront(StandardUI& ui, Node& root) {
  ui.root = root;
  ui.node.order = layer::Dialogs;
  root.Add<InFront>(ui.node);
}

TextPopup& AddTextPopup(Node& scene) {
  constexpr Vec2 Size{600, 268};
  Node& holder = scene.AddChild("text popup");
  holder.order = layer::Popups;
  TextPopup& popup = holder.Add<TextPopup>();
  Node& box = Dialog(holder, {.size = Size, .onClose = Bind(popup, &TextPopup::OnCancelled)});
  popup.txtTitle = box.GetInChildren<Label>();  // Comes first.
  constexpr Vec2 FourLines{520, 90};
  const TextStyle style = Paragraph(18, tint::White, Align::Centre, Dense);
  popup.txtDescription = CentredText(box, {.at = {40, 86}, .size = FourLines, .text = Fixed({}), .style = style});
  popup.refNoticeAnswer =
      Button(box, {.at = {220, 190}, .text = "Generic/g_ok", .onClick = Bind(popup, &TextPopup::OnOked)}).node;
  popup.refNoticeAnswer->Add<DefaultButton>();
  popup.refQuestionAnswers = box.AddChild("answers");
  Answers(*popup.refQuestionAnswers, {.at = {88, 180},
                                      .leave = "Generic/g_yes",
                                      .onLeave = Bind(popup, &TextPopup::OnOked),
                                      .goOn = "Generic/g_no",
                                      .onGoOn = Bind(popup, &TextPopup::OnCancelled)});
  popup.root = box;
  return popup;
}

}  // namespace parts
