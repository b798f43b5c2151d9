#include "core/boot/ask_for_obb_permission.h"

#include "engine/scene/node.h"
#include "engine/scene/scenes.h"
#include "engine/system/app.h"
#include "engine/system/device.h"
#include "engine/system/preferences.h"

namespace {

bool HasPermission() {
  return device::CanWriteDataFolder() && Preferences::Get().IsReadable() && device::CanReadUniqueId();
}

bool HasPermissionNow() {
  if (!Preferences::Get().IsReadable()) Preferences::Get().Reopen();
  return HasPermission();
}

}  // namespace

void AskForObbPermission::Start() {
  if (HasPermission()) return GoToNextScene();
  firstAskRoot->Show();
  StartRoutine(Check());
}

// Goes on by itself soon after the player has mended it.
Routine AskForObbPermission::Check() {
  while (true) {
    co_await Seconds(1);
    if (startedAsking) StoragePermissionAsked();
  }
}

void AskForObbPermission::AskForStorageReadPermission() {
  if (HasPermissionNow()) return GoToNextScene();
  startedAsking = true;
  firstAskRoot->Hide();
  secondAskRoot->Show();
}

void AskForObbPermission::StoragePermissionAsked() {
  if (HasPermissionNow()) GoToNextScene();
}

void AskForObbPermission::GoToSettings() { device::OpenUrl("file://" + device::DataFolder().parent_path().string()); }
void AskForObbPermission::ExitGame() { App::Get().Quit(); }
void AskForObbPermission::GoToNextScene() { Scenes::Get().Load(nextScene); }
