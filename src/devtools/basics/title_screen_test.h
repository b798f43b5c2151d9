#pragma once

#include "core/shell/scene_transition_controller.h"

namespace devtools {

// Loads the scene again, under its cover.
class TitleScreenTest : public Component {
 public:
  void GoThisScene() { SceneTransitionController::Instance()->ReloadScene(); }
};

}  // namespace devtools
