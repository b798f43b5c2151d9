#include "engine/draw/pictures.h"

#include <charconv>
#include <fstream>

#include "engine/base/log.h"
#include "engine/draw/textures.h"
#include "engine/system/folders.h"

namespace {

// The next word of a line, and what is left of it.
std::string_view TakeWord(std::string_view& line) {
  const size_t start = std::min(line.find_first_not_of(' '), line.size());
  const size_t end = std::min(line.find(' ', start), line.size());
  const std::string_view word = line.substr(start, end - start);
  line.remove_prefix(end);
  return word;
}

std::vector<float> TakeNumbers(std::string_view& line) {
  std::vector<float> numbers;
  float value = 0;
  for (std::string_view word = TakeWord(line); !word.empty(); word = TakeWord(line)) {
    if (std::from_chars(word.data(), word.data() + word.size(), value).ec != std::errc()) break;
    numbers.push_back(value);
  }
  return numbers;
}

}  // namespace

Pictures& Pictures::Get() {
  static Pictures pictures(AssetsFolder());
  return pictures;
}

Pictures::Pictures(const std::string& folder) {
  const std::string file = folder + "/pictures.txt";
  std::ifstream stream(file);
  if (!stream) LogWarning(file + ": cannot be read, nothing has a picture");
  int number = 0;
  for (std::string line; std::getline(stream, line);) {
    ++number;
    if (!ReadLine(line, folder)) LogWarning(file + ":" + std::to_string(number) + ": not understood");
  }
}

bool Pictures::ReadLine(std::string_view line, const std::string& folder) {
  const std::string_view kind = TakeWord(line);
  const std::string name(TakeWord(line));
  const std::vector<float> n = TakeNumbers(line);
  if (kind == "sheet" && !n.empty()) {
    sheets.push_back({folder + "/sheets/" + name + "@", n});
  } else if (kind == "picture" && n.size() >= 6 && !sheets.empty()) {
    Picture picture{name, &sheets.back(), {n[0], n[1], n[2], n[3]}, {n[4], n[5]}, std::nullopt};
    if (n.size() >= 10) picture.borders = {n[6], n[7], n[8], n[9], n.size() > 10 ? n[10] : 0};
    pictures.emplace(name, std::move(picture));
  } else {
    return kind.empty();
  }
  return true;
}

const Picture* Pictures::Find(std::string_view name) {
  if (name.empty()) return nullptr;
  const auto found = pictures.find(name);
  if (found != pictures.end()) return &found->second;
  LogWarningOnce("There is no picture \"" + std::string(name) + "\"");
  return nullptr;
}

void Pictures::Prepare(const std::vector<std::string>& names) {
  Textures* textures = Textures::Current();
  if (!textures) return;  // Nobody looks.
  for (const std::string& name : names) {
    if (const Picture* picture = Find(name)) textures->Prepare(*picture->sheet);
  }
}

bool Pictures::IsReady() const { return !Textures::Current() || Textures::Current()->IsReady(); }
