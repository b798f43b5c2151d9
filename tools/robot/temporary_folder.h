#pragma once

#include <filesystem>

namespace robot {

// A new, empty folder, which the caller removes. In memory where that is possible: every save would wait for the disk.
std::filesystem::path MakeTemporaryFolder();

}  // namespace robot
