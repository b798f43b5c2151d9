#include "core/shell/scene_helpers.h"

#include <cstdlib>
#include <filesystem>
#include <map>
#include <sstream>

#include "core/shell/app_debug.h"
#include "core/texts/wx_localization.h"
#include "engine/base/format.h"
#include "engine/scene/node.h"
#include "engine/system/device.h"

namespace {

std::map<SPS, Ref<Node>> anchors;

std::string Setting(const char* name, const std::string& fallback) {
  const char* value = std::getenv(name);
  return value && *value ? value : fallback;
}

}  // namespace

Node* ScenePositioning::Find(SPS sps) { return anchors[sps].Get(); }

void ScenePositioning::Awake() {
  if (Find(sps)) return AppDebug::LogError(Format("The scene has two anchors of kind {0}.", static_cast<int>(sps)));
  anchors[sps] = node;
}

void ForceLocalize::Start() { WxLocalization::SetLanguage(language); }

void DestroyWhenNotDevelopment::Awake() {
#ifdef RELEASE_BUILD
  node.Destroy();
#endif
}

void DestroyWhenNotEditor::Awake() { node.Destroy(); }

const std::string& OpenUrl::Address() const {
  return CheckPackageAppIsPresent("com.facebook.katana") ? mobileUrl : standardUrl;
}

void OpenUrl::GoToFacebookPage() const { device::OpenUrl(Address()); }

bool OpenUrl::CheckPackageAppIsPresent(const std::string& package) {
  std::istringstream folders(Setting("XDG_DATA_HOME", Setting("HOME", "") + "/.local/share") + ':' +
                             Setting("XDG_DATA_DIRS", "/usr/local/share:/usr/share"));
  for (std::string folder; std::getline(folders, folder, ':');) {
    std::error_code unreadable;
    if (std::filesystem::exists(folder + "/applications/" + package + ".desktop", unreadable)) return true;
  }
  return false;
}
