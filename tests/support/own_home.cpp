#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>

#include "engine/system/device.h"
#include "engine/system/folders.h"
#include "robot/temporary_folder.h"

namespace {

// Tests that start together must not share a player's files, least of all those of whoever runs them.
class OwnHome : public testing::Environment {
  void SetUp() override {
    home = robot::MakeTemporaryFolder();
    setenv("HOME", home.c_str(), 1);
    unsetenv("XDG_DATA_HOME");
    // A process signs with one id for good. With another one, no test after the first could read the stored save.
    std::filesystem::copy_file(ContentFolder().parent_path() / "tests/data/storage/save/device-id",
                               device::DataFolder() / "device-id");
    device::UniqueId();
  }
  void TearDown() override { std::filesystem::remove_all(home); }

  std::filesystem::path home;
};

[[maybe_unused]] const auto* ownHome = testing::AddGlobalTestEnvironment(new OwnHome);

}  // namespace
