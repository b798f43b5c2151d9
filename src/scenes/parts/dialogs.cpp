#include "scenes/parts/dialogs.h"

#include "scenes/parts/buttons.h"
#include "scenes/parts/text.h"

namespace parts {

TextPopup& AddTextPopup(Node& scene) {
  constexpr Vec2 Size{480, 280};
  constexpr int AboveDialogs = 100;
  Node& holder = scene.AddChild("text popup");
  holder.order = AboveDialogs;
  TextPopup& popup = holder.Add<TextPopup>();
  Node& box =
      Dialog(holder, {.title = "Generic/g_notice", .size = Size, .onClose = Bind(popup, &TextPopup::OnCancelled)});
  TextStyle style = Aligned(Reading(tint::OnPlum), Align::Centre);
  popup.txtDescription = Text(box, {.at = {40, 92}, .size = {400, 90}, .text = Fixed({}), .style = style});
  Button(box, {.at = {160, 200}, .text = "Generic/g_ok", .onClick = Bind(popup, &TextPopup::OnOked)});
  popup.root = box;
  return popup;
}

}  // namespace parts
