#pragma once

#include <string>

#include "engine/scene/single.h"
#include "engine/text/label.h"

// The game's message box: a notice with an OK or, given a callback, a question that is answered with yes or no.
// parts::AddTextPopup puts one into a scene.
class TextPopup : public Component, public Single<TextPopup> {
 public:
  // Replaces what is shown; only the newest callback runs, once, when the answer is yes.
  void DoText(const std::string& description, Callback<> onOk = {});

  void OnOked();
  void OnCancelled();

  void Awake() override;

  Ref<Node> root{};
  Ref<Label> txtTitle{}, txtDescription{};
  Ref<Node> refNoticeAnswer{}, refQuestionAnswers{};

 private:
  bool CloseByBackKey();

  Callback<> onOkCallback;
  bool isOpen = false;
};
