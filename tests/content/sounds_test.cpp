#include <gmock/gmock.h>

#include <fstream>
#include <map>

#include "engine/system/folders.h"
#include "engine/tables/table.h"
#include "records/ids/audio_ids.h"

namespace {

// The code asks for a name and plays the file with its number: what parts them is heard as another sound, or none.
TEST(Sounds, HaveTheNumbersThatTheirNamesHaveInTheCode) {
  std::map<std::string, int> wanted, made;
  for (const auto& [number, name] : EnumNames(AudioId{})) wanted[std::string(name)] = number;
  wanted.erase("Undefined");

  const Table effects = ReadAsOneRow("sounds/effects.json");
  effects[0].LeaveRest();
  for (const TableRow& row : effects[0].Rows("sounds")) {
    row.LeaveRest();
    made[row.Text("name")] = row.Int("id");
  }
  for (const auto& tune : std::filesystem::directory_iterator(ContentFolder() / "sounds/music")) {
    std::ifstream file(tune.path());
    for (std::string line; std::getline(file, line);) {
      if (line.starts_with("X:")) made[tune.path().stem()] = std::stoi(line.substr(2));
    }
  }
  EXPECT_THAT(made, testing::ContainerEq(wanted));
}

}  // namespace
