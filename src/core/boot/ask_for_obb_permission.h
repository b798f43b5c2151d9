#pragma once

#include <string>

#include "engine/scene/component.h"

// The first gate: nobody passes it until the saved game can be read and written. Mostly that is so, and it goes on at
// once.
class AskForObbPermission : public Component {
 public:
  explicit AskForObbPermission(std::string_view next) : nextScene(next) {}

  void AskForStorageReadPermission();
  void StoragePermissionAsked();
  static void GoToSettings();  // Opens the folder in which the game's own one lies.
  static void ExitGame();
  void GoToNextScene();

  void Start() override;

  Ref<Node> firstAskRoot, secondAskRoot;  // Before and after the player has tried again.

 private:
  Routine Check();

  const std::string nextScene;
  bool startedAsking = false;
};
