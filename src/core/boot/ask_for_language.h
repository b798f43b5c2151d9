#pragma once

#include <string>

#include "engine/base/event.h"
#include "engine/scene/component.h"

// The gate that asks once for the language, if there is more than one.
class AskForLanguage : public Component {
 public:
  void PickedLanguage(const std::string& id);
  void DoneThis();

  Event<> LanguagePickDone;

  void Start() override;

  Ref<Node> root;
};
