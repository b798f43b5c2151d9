#include "core/shell/app_info.h"

#include <algorithm>
#include <fstream>

namespace fs = std::filesystem;

// Some drivers never say more than "unknown". The computer's link to itself doesn't either.
bool AppInfo::IsConnectedToInternet(const fs::path& interfaces) {
  std::error_code none;
  const fs::directory_iterator links(interfaces, none);
  return std::any_of(begin(links), end(links), [](const fs::directory_entry& link) {
    std::string state;
    std::ifstream(link.path() / "operstate") >> state;
    return state == "up" || (state == "unknown" && link.path().filename() != "lo");
  });
}
