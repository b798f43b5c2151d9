#pragma once

#include "core/dialogs/standard_ui.h"
#include "core/dialogs/text_popup.h"
#include "scenes/parts/boxes.h"

// Dialogs that open, close and answer the back key. A whole one:
//   StandardUI& BuildQuitDialog(Node& scene, StandardUIController& controller) {
//     auto [ui, box] = parts::AddDialog(scene, {.title = "Generic/g_quit_title", .size = {480, 240}});
//     parts::Text(box, {.at = {40, 92}, .size = {400, 50}, .text = "Generic/g_quit_question"});
//     parts::Button(box, {.at = {40, 160}, .text = "Generic/g_stay", .onClick = Bind(ui, &StandardUI::OnClosed)});
//     parts::Button(box, {.at = {280, 160}, .text = "Generic/g_quit", .colour = Paint::Coral,
//                         .onClick = Bind(controller, &StandardUIController::QuitGameConfirmed)});
//     return ui;
//   }
// and somewhere: .onClick = Bind(quitDialog, &StandardUI::OnOpened)
namespace parts {

template <class T>
struct DialogParts {
  T& ui;      // Opens and closes it.
  Node& box;  // Content goes here, from y 92 on.
};

// Puts what StandardUI opens and closes above the scene, and above what was opened before.
void OpenInFront(StandardUI& ui, Node& root);

// `T` is the StandardUI that the dialog gets; `arguments` go to its constructor. For a root of another kind, such as a
// Book, add the StandardUI to a node yourself and call OpenInFront.
template <class T = StandardUI, class... Arguments>
DialogParts<T> AddDialog(Node& scene, DialogFields fields, Arguments&&... arguments) {
  Node& holder = scene.AddChild("dialog");
  T& ui = holder.Add<T>(std::forward<Arguments>(arguments)...);
  if (!fields.onClose) fields.onClose = Bind(static_cast<StandardUI&>(ui), &StandardUI::OnClosed);
  Node& box = Dialog(holder, fields);
  OpenInFront(ui, box);
  return {ui, box};
}

// The scene's message box, above all dialogs.
TextPopup& AddTextPopup(Node& scene);

}  // namespace parts
