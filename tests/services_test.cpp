#include <gtest/gtest.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <filesystem>
#include <fstream>

#include "engine/log.h"
#include "engine/preferences.h"
#include "engine/scenes.h"
#include "engine/world.h"

namespace fs = std::filesystem;

namespace {

// A folder of its own, and what the log said meanwhile.
class ServicesTest : public testing::Test {
 protected:
  ServicesTest() {
    SetLogListener([this](LogLevel, const std::string& line) { log.push_back(line); });
  }
  ~ServicesTest() override {
    SetLogListener({});
    fs::remove_all(folder);
  }

  int FilesNamed(const std::string& word) const {
    int count = 0;
    for (const auto& entry : fs::directory_iterator(folder))
      count += entry.path().string().find(word) != std::string::npos;
    return count;
  }

  static fs::path NewFolder() {
    std::string name = (fs::temp_directory_path() / "picnic-XXXXXX").string();
    return mkdtemp(name.data());
  }

  const fs::path folder = NewFolder();
  const fs::path file = folder / "preferences.txt";
  std::vector<std::string> log;
};

using PreferencesTest = ServicesTest;
using ScenesTest = ServicesTest;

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

TEST_F(PreferencesTest, ABrokenFileIsPutAsideAndTheLastGoodCopyRead) {
  const struct {
    const char* name;
    std::function<void(const fs::path&)> breakIt;
  } cases[] = {
      {"cut off", [](const fs::path& f) { fs::resize_file(f, fs::file_size(f) - 3); }},
      {"empty", [](const fs::path& f) { fs::resize_file(f, 0); }},
      {"one digit changed", [](const fs::path& f) { std::fstream(f).seekp(7) << '9'; }},
  };
  int broken = 0;
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    SaveCoins(file, 1);
    SaveCoins(file, 2);
    log.clear();
    c.breakIt(file);
    EXPECT_EQ(SavedCoins(file), 1);
    EXPECT_EQ(FilesNamed("broken"), ++broken);
    EXPECT_EQ(SavedCoins(file), 1);
    EXPECT_EQ(log.size(), 1u) << "said once";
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
  for (int round = 0; round < 50; ++round) {
    int told[2];
    ASSERT_EQ(pipe(told), 0);
    const pid_t writer = fork();
    if (writer == 0) WriteStates(file, written + 1, told[1]);
    close(told[1]);
    ASSERT_GT(read(told[0], &written, sizeof written), 0);
    usleep(round * 379 % 3000);
    kill(writer, SIGKILL);
    waitpid(writer, nullptr, 0);
    while (read(told[0], &written, sizeof written) > 0) continue;
    close(told[0]);

    Preferences preferences;
    preferences.Open(file);
    const int state = preferences.GetInt("key 0");
    EXPECT_TRUE(state == written || state == written + 1) << state << " instead of " << written;
    for (int i = 0; i < 300; ++i) ASSERT_EQ(preferences.GetInt("key " + std::to_string(i)), state);
    written = state;
  }
  EXPECT_TRUE(log.empty());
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

  EXPECT_EQ(log.size(), 1u) << "said once";
  EXPECT_EQ(SavedCoins(file), 1);
  EXPECT_TRUE(preferences.Flush()) << "tried again without being asked";
  EXPECT_EQ(SavedCoins(file), 2);
}

TEST_F(PreferencesTest, ACopyKeepsWhatIsThenDeleted) {
  Preferences preferences;
  preferences.Open(file);
  preferences.SetInt("coins", 3);
  EXPECT_TRUE(preferences.KeepCopy("before-restore"));
  preferences.DeleteAll();
  EXPECT_FALSE(preferences.Has("coins"));
  ASSERT_EQ(FilesNamed("before-restore"), 1);
  for (const auto& entry : fs::directory_iterator(folder)) EXPECT_EQ(SavedCoins(entry.path()), 3);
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
  EXPECT_EQ(log.size(), 1u) << "the unknown name";
  EXPECT_EQ(scenes.Current(), "picnic");
  EXPECT_TRUE(world.SceneRoot().FindChild("picnic"));
  scenes.Proceed();
  scenes.Proceed();
  EXPECT_TRUE(world.SceneRoot().FindChild("desert"));
  EXPECT_FALSE(world.SceneRoot().FindChild("picnic"));
  EXPECT_EQ(loaded, (std::vector<std::string>{"picnic", "desert"}));
}

}  // namespace
