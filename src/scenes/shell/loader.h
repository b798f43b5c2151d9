#pragma once

#include "engine/text/label.h"

// Makes the long-lived objects, one a frame, and goes to the title.
class InitialLoad : public Component {
 public:
  void Start() override;

  Ref<Label> txtLoadingLabel;

 private:
  Routine Load();
  void Say(const char* term);
};

// Hidden: the loader begins when it is shown.
InitialLoad& BuildLoader(Node& root);
