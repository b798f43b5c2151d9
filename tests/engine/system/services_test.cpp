#include <gtest/gtest.h>
#include <sys/resource.h>
#include <unistd.h>

#include <csignal>
#include <filesystem>
#include <fstream>

#include "engine/base/digest.h"
#include "engine/base/troubles.h"
#include "engine/scene/scenes.h"
#include "engine/scene/world.h"
#include "engine/system/clock.h"
#include "engine/system/device.h"
#include "support/killed_writer.h"
#include "support/stored_player.h"

namespace fs = std::filesystem;

namespace {

using PreferencesTest = StoredPlayer;
using DeviceTest = StoredPlayer;
using ScenesTest = StoredPlayer;

void SaveCoins(const fs::path& file, int coins) {
  Preferences preferences;
  preferences.Open(file);
  preferences.SetInt("coins", coins);
  preferences.Save();
  ASSERT_TRUE(preferences.Flush());
}

int SavedCoins(const fs::path& file) {
  Preferences preferences;
  preferences.Open(file);
  return preferences.GetInt("coins", -1);
}

TEST_F(PreferencesTest, ComeBackAsTheyWereSet) {
  const std::string text = "{\"a\":\t\"\\n\"}\n\\t line\r\n \xE4\xB8\xAD";
  {
    Preferences preferences;
    preferences.Open(file);
    preferences.SetText("a key\twith\nsigns\\", text);
    preferences.SetText("empty", "");
    preferences.SetInt("int", -2147483647 - 1);
    preferences.SetFloat("float", 0.1f);
    preferences.SetInt("gone", 1);
    preferences.Delete("gone");
    preferences.Save();
    EXPECT_TRUE(preferences.Flush());
    preferences.SetInt("int", 5);  // Nobody asked for this to be saved.
  }
  Preferences preferences;
  preferences.Open(file);
  EXPECT_EQ(preferences.GetText("a key\twith\nsigns\\"), text);
  EXPECT_TRUE(preferences.Has("empty"));
  EXPECT_EQ(preferences.GetText("empty", "fallback"), "");
  EXPECT_EQ(preferences.GetInt("int"), -2147483647 - 1);
  EXPECT_EQ(preferences.GetFloat("float"), 0.1f);
  EXPECT_FALSE(preferences.Has("gone"));
  EXPECT_EQ(preferences.GetInt("float", 7), 7) << "a value of another type reads as the fallback";
}

TEST_F(PreferencesTest, OfABrokenFileACopyIsKeptAndTheLastGoodOneRead) {
  const struct {
    const char* name;
    std::function<void(const fs::path&)> breakIt;
  } cases[] = {
      {"cut off", [](const fs::path& f) { fs::resize_file(f, fs::file_size(f) - 3); }},
      {"empty", [](const fs::path& f) { fs::resize_file(f, 0); }},
      {"one digit changed", [](const fs::path& f) { std::fstream(f).seekp(10) << '9'; }},
      {"whole, but with unknown content",
       [](const fs::path& f) { std::ofstream(f) << "i5:coins99:7\nseal " << Sha256("i5:coins99:7\n") << "\n"; }},
  };
  int broken = 0;
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    SaveCoins(file, 1);
    SaveCoins(file, 2);
    c.breakIt(file);
    EXPECT_EQ(SavedCoins(file), 1);
    EXPECT_EQ(FilesNamed("broken"), broken) << "nobody has saved yet";
    SaveCoins(file, 3);
    EXPECT_EQ(FilesNamed("broken"), ++broken);
    warnings.clear();
    EXPECT_EQ(SavedCoins(file), 3);
    EXPECT_TRUE(warnings.empty());
  }
}

TEST_F(PreferencesTest, OfTwoBrokenFilesAllThatCanBeReadIsKept) {
  const fs::path lastGood = folder / "preferences.last-good.txt";
  const struct {
    const char* name;
    std::function<void(const fs::path&)> breakIt;
    int coins, stones;
  } cases[] = {
      {"one value is broken", [](const fs::path& f) { std::fstream(f).seekp(1) << 'x'; }, 0, 7},
      {"each lacks another value", [&](const fs::path& f) { std::fstream(f).seekp(f == lastGood ? 13 : 1) << 'x'; }, 3,
       7},
      {"cut off", [](const fs::path& f) { fs::resize_file(f, 14); }, 3, 0},
      {"full of zeros", [](const fs::path& f) { std::ofstream(f) << std::string(300, '\0'); }, 0, 0},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    fs::remove(file);
    fs::remove(lastGood);
    for (int save = 0; save < 2; ++save) {
      Preferences preferences;
      preferences.Open(file);
      preferences.SetInt("coins", 3);
      preferences.SetInt("stones", 7);
      preferences.Save();
      ASSERT_TRUE(preferences.Flush());
    }
    c.breakIt(file);
    c.breakIt(lastGood);
    for (const bool isSaved : {false, true, false}) {
      Preferences preferences;
      preferences.Open(file);
      EXPECT_TRUE(preferences.WasDamaged());
      EXPECT_EQ(preferences.GetInt("coins"), c.coins);
      EXPECT_EQ(preferences.GetInt("stones"), c.stones);
      if (isSaved) preferences.Save();
      ASSERT_TRUE(preferences.Flush());
    }
  }
}

// Writes one state after the other, all values the same, and tells each that has been written. Never returns.
[[noreturn]] void WriteStates(const fs::path& file, int state, int told) {
  Preferences preferences;
  preferences.Open(file);
  for (;; ++state) {
    for (int i = 0; i < 300; ++i) preferences.SetInt("key " + std::to_string(i), state);
    preferences.Save();
    if (!preferences.Flush() || write(told, &state, sizeof state) < 0) _exit(1);
  }
}

TEST_F(PreferencesTest, AProgramKilledWhileWritingLeavesTheOldOrTheNewState) {
  int written = 0;
  for (int round = 0; round < 30; ++round) {
    written = KillWhileWriting([&](int pipe) { WriteStates(file, written + 1, pipe); }, 1, round * 379 % 3000).value();

    Preferences preferences;
    preferences.Open(file);
    const int state = preferences.GetInt("key 0");
    EXPECT_TRUE(state == written || state == written + 1) << state << " instead of " << written;
    for (int i = 0; i < 300; ++i) ASSERT_EQ(preferences.GetInt("key " + std::to_string(i)), state);
    written = state;
  }
  EXPECT_TRUE(warnings.empty());
}

TEST_F(PreferencesTest, AFullDiskLosesNothing) {
  SaveCoins(file, 1);
  Preferences preferences;
  preferences.Open(file);
  preferences.SetInt("coins", 2);
  preferences.SetText("long", std::string(100'000, 'x'));

  rlimit old{};
  getrlimit(RLIMIT_FSIZE, &old);
  const auto oldHandler = std::signal(SIGXFSZ, SIG_IGN);
  const rlimit full{.rlim_cur = 10'000, .rlim_max = old.rlim_max};
  setrlimit(RLIMIT_FSIZE, &full);
  preferences.Save();
  EXPECT_FALSE(preferences.Flush());
  EXPECT_FALSE(preferences.Flush());
  setrlimit(RLIMIT_FSIZE, &old);
  std::signal(SIGXFSZ, oldHandler);

  EXPECT_EQ(warnings.size(), 1u) << "said once";
  EXPECT_EQ(SavedCoins(file), 1);
  EXPECT_TRUE(preferences.Flush()) << "tried again without being asked";
  EXPECT_EQ(SavedCoins(file), 2);
}

TEST_F(PreferencesTest, AFolderThatWasTidiedAwayIsMadeAgain) {
  Preferences preferences;
  preferences.Open(file);
  fs::remove_all(folder);
  preferences.SetInt("coins", 1);
  preferences.Save();
  EXPECT_TRUE(preferences.Flush());
  EXPECT_EQ(SavedCoins(file), 1);
}

TEST_F(PreferencesTest, ACopyKeepsWhatIsThenDeleted) {
  Preferences preferences;
  preferences.Open(file);
  preferences.SetInt("coins", 3);
  EXPECT_TRUE(preferences.KeepCopy("before-restore"));
  preferences.DeleteAll();
  EXPECT_FALSE(preferences.Has("coins"));
  ASSERT_EQ(FilesNamed("before-restore"), 1);
  for (const auto& entry : fs::directory_iterator(folder)) {
    if (entry.path().filename() == "device-id") continue;  // A process that has used it leaves it in every folder.
    EXPECT_EQ(SavedCoins(entry.path()), 3);
  }
}

TEST_F(PreferencesTest, AFileThatCannotBeReadIsNotTouched) {
  SaveCoins(file, 1);
  SaveCoins(file, 2);
  fs::rename(file, folder / "away");
  fs::create_directory(file);  // Unreadable for everybody.
  Preferences preferences;
  preferences.Open(file);
  EXPECT_FALSE(preferences.IsReadable());
  preferences.Save();
  EXPECT_FALSE(preferences.Flush());
  EXPECT_EQ(FilesNamed("broken"), 0);

  fs::remove(file);
  fs::rename(folder / "away", file);
  preferences.Reopen();
  EXPECT_EQ(preferences.GetInt("coins"), 2);
}

TEST_F(PreferencesTest, NothingIsOverwrittenUntilItsCopyIsSafe) {
  SaveCoins(file, 1);
  Preferences preferences;
  preferences.Open(file);
  preferences.SetText("large", std::string(10'000, 'x'));
  troubles::Forget();
  // Room for the new file, but not for the copy.
  rlimit old{};
  getrlimit(RLIMIT_FSIZE, &old);
  const rlimit small{1000, old.rlim_max};
  const auto oldHandler = std::signal(SIGXFSZ, SIG_IGN);
  setrlimit(RLIMIT_FSIZE, &small);
  preferences.SetAside("damaged");
  preferences.DeleteAll();
  preferences.Save();
  const bool isSaved = preferences.Flush();
  setrlimit(RLIMIT_FSIZE, &old);
  std::signal(SIGXFSZ, oldHandler);

  EXPECT_FALSE(isSaved);
  EXPECT_EQ(SavedCoins(file), 1);
  EXPECT_EQ(troubles::TakeNext()->kind, Trouble::Kind::NotSaved) << "no copy is named that isn't there";
  EXPECT_FALSE(troubles::TakeNext());
  EXPECT_TRUE(preferences.Flush());
  EXPECT_TRUE(fs::exists(folder / troubles::TakeNext()->detail));
  EXPECT_EQ(FilesNamed("damaged"), 1);
}

TEST_F(DeviceTest, TheIdMovesWithTheFolderAndIsNeverGuessed) {
  setenv("XDG_DATA_HOME", folder.c_str(), 1);
  const fs::path idFile = device::DataFolder() / "device-id";
  EXPECT_EQ(fs::status(device::DataFolder()).permissions(), fs::perms::owner_all);
  const auto written = [&idFile] {
    std::string word;
    std::ifstream(idFile) >> word;
    return word;
  };
  const std::string id = device::UniqueId();
  EXPECT_EQ(written(), id);
  const std::string another(id.size(), 'a');
  std::ofstream(idFile) << another;
  EXPECT_EQ(device::UniqueId(), another);
  for (const fs::path& lost : {idFile.parent_path(), idFile}) {
    fs::remove_all(lost);
    SaveCoins(idFile.parent_path() / "preferences.txt", 1);
    EXPECT_EQ(written(), another) << "what the running game saves is signed with it, and " << lost << " was lost";
  }
  std::ofstream(idFile) << another.substr(10);
  EXPECT_EQ(device::UniqueId(), another) << "the running game still knows the rest";
  EXPECT_EQ(written(), another);
  fs::remove(idFile);
  fs::create_directory(idFile);
  EXPECT_THROW(device::UniqueId(), std::runtime_error);
  unsetenv("XDG_DATA_HOME");
}

TEST_F(ScenesTest, TheOldSceneGoesOnUntilTheNewestWishIsBuilt) {
  World world;
  Scenes scenes;
  for (const char* name : {"picnic", "beach", "desert"}) {
    scenes.Add(name, [name](Node& root) { root.AddChild(name); });
  }
  std::vector<std::string> loaded;
  scenes.Loaded.Add([&](const std::string& name) { loaded.push_back(name); });

  scenes.Load("picnic");
  scenes.Proceed();
  scenes.Load("beach");
  scenes.Load("desert");
  scenes.Load("dessert");
  EXPECT_EQ(warnings.size(), 1u) << "the unknown name";
  EXPECT_EQ(scenes.Current(), "picnic");
  EXPECT_TRUE(world.SceneRoot().FindChild("picnic"));
  scenes.Proceed();
  scenes.Proceed();
  EXPECT_TRUE(world.SceneRoot().FindChild("desert"));
  EXPECT_FALSE(world.SceneRoot().FindChild("picnic"));
  EXPECT_EQ(loaded, (std::vector<std::string>{"picnic", "desert"}));
}

TEST_F(DeviceTest, ThePlayersFilesLieWhereTheDesktopWantsThem) {
  const std::string home = folder / "home", data = folder / "data";
  const struct {
    const char* name;
    const char* dataHome;
    std::string expected;
  } cases[] = {
      {"as the player has set it", data.c_str(), data + "/brainy-picnic"},
      {"not set", "", home + "/.local/share/brainy-picnic"},
      {"a relative path does not count", "data", home + "/.local/share/brainy-picnic"},
  };
  const char* oldHome = std::getenv("HOME");
  setenv("HOME", home.c_str(), 1);
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    setenv("XDG_DATA_HOME", c.dataHome, 1);
    EXPECT_EQ(device::DataFolder(), c.expected);
    EXPECT_TRUE(fs::is_directory(c.expected));
    EXPECT_EQ(device::UniqueId().size(), 32u);
    EXPECT_EQ(device::UniqueId(), device::UniqueId());
  }
  EXPECT_TRUE(device::ClaimDataFolder());
  EXPECT_FALSE(device::ClaimDataFolder()) << "a second game would overwrite the first one's files";
  unsetenv("XDG_DATA_HOME");
  oldHome ? setenv("HOME", oldHome, 1) : unsetenv("HOME");
}

}  // namespace
