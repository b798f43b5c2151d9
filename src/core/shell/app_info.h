#pragma once

#include <filesystem>

namespace AppInfo {

// Whether the system reports a working link to any network, by cable or by radio. Nothing is sent. Whether the game's
// backend answers is another question: OnlineController::IsOnline.
bool IsConnectedToInternet(const std::filesystem::path& interfaces = "/sys/class/net");

}  // namespace AppInfo
