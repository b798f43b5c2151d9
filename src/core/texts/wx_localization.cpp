#include "core/texts/wx_localization.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <set>
#include <unordered_map>

#include "core/shell/app_debug.h"
#include "engine/base/format.h"
#include "engine/system/device.h"
#include "engine/system/folders.h"
#include "engine/tables/table.h"
#include "engine/text/text_layout.h"

namespace fs = std::filesystem;

namespace {

constexpr const char* English = "en";

// Found without making a string of the key.
struct KeyHash : std::hash<std::string_view> {
  using is_transparent = void;
};
using Texts = std::unordered_map<std::string, std::string, KeyHash, std::equal_to<>>;

// Not what an editor leaves beside them. By name, as a folder has no order of its own.
std::set<fs::path> TextFiles(const fs::path& folder) {
  std::set<fs::path> files;
  std::error_code error;
  for (const auto& file : fs::directory_iterator(ContentFolder() / folder, error)) {
    if (IsTableFile(file.path())) files.insert(folder / file.path().filename());
  }
  if (error) ComplainOfTableOnce(folder.string() + ": cannot be read (" + error.message() + ")");
  return files;
}

void AddText(const TableRow& section, const std::string& term, Texts& texts) {
  std::string text = section.Text(term);
  if (text.empty()) return;
  if (!HasSoundPlaceholders(text))
    section.Complain(term, "has a brace that opens no placeholder such as {0} or {1:0.0}");
  if (!texts.emplace(section.Name() + "/" + term, std::move(text)).second) {
    section.Complain(term, "stands in two files, using the first");
  }
}

void CheckLetters(const Texts& texts, const fs::path& folder) {
  for (const auto& [key, text] : texts) {
    const std::string letter = FindUnknownLetter(text);
    if (letter.empty()) continue;
    // One is enough: a language that lacks one letter mostly lacks them all.
    return ComplainOfTableOnce(
        Format("{0}: the game's fonts lack letters of this language, as \"{1}\" in {2}. They are "
               "chosen in tools/CMakeLists.txt",
               folder.string(), letter, key));
  }
}

// The game asks for the English terms. Other languages may add their own singulars to them.
void NameUnknownTerms(const Texts& texts, const Texts& english, const fs::path& folder) {
  for (const auto& [key, text] : texts) {
    const bool isSingular = key.ends_with("_one") && english.contains(key.substr(0, key.size() - 4));
    if (!english.contains(key) && !isSingular)
      ComplainOfTableOnce(Format("{0}: nothing reads \"{1}\"", folder.string(), key));
  }
}

// The folder lies below the content folder, unless it is a whole path.
Texts ReadTexts(const fs::path& folder) {
  Texts texts;
  for (const fs::path& file : TextFiles(folder)) {
    for (const TableRow& section : ReadTable(file)) {
      for (const std::string& term : section.FieldNames()) AddText(section, term, texts);
    }
  }
  CheckLetters(texts, folder);
  return texts;
}

std::vector<WxLocalization::Language> ReadLanguages(const fs::path& folder) {
  std::vector<WxLocalization::Language> languages;
  for (const TableRow& row : ReadTable(folder / "languages.json")) languages.push_back({row.Name(), row.Text("name")});
  if (languages.empty()) languages.push_back({English, "English"});
  return languages;
}

// Not among the preferences: those may be replaced as a whole by the player's record from elsewhere.
fs::path ChoiceFile() { return device::DataFolder() / "language"; }

class Localization {
 public:
  Localization() { Open(WxLocalization::TextsFolder); }

  void Open(const fs::path& textsFolder) {
    folder = textsFolder;
    languages = ReadLanguages(folder);
    std::string chosen;
    std::ifstream(ChoiceFile()) >> chosen;
    Use(chosen);
  }

  void Use(std::string_view id) {
    const auto found = std::find_if(languages.begin(), languages.end(), [&](const auto& l) { return l.id == id; });
    current = found == languages.end() ? 0 : static_cast<size_t>(found - languages.begin());
    texts = ReadTexts(folder / Current().id);
    if (Current().id == English) return;
    Texts english = ReadTexts(folder / English);
    NameUnknownTerms(texts, english, folder / Current().id);
    texts.merge(english);
  }

  const WxLocalization::Language& Current() const { return languages[current]; }

  std::vector<WxLocalization::Language> languages;
  Texts texts;  // References to them last until the language changes.
  Event<> languageChanged;

 private:
  fs::path folder;
  size_t current = 0;
};

Localization& Get() {
  static Localization localization;
  return localization;
}

}  // namespace

namespace WxLocalization {

const std::string& GetValue(std::string_view key) {
  const Texts& texts = Get().texts;
  if (const auto found = texts.find(key); found != texts.end()) return found->second;
  static std::set<std::string> missing;
  const auto [standIn, isNew] = missing.emplace(key);
  if (isNew) AppDebug::LogError("There is no text for \"" + *standIn + "\".");
  return *standIn;
}

bool Has(std::string_view key) { return Get().texts.contains(key); }

const std::vector<Language>& Languages() { return Get().languages; }
const Language& CurrentLanguage() { return Get().Current(); }
Event<>& LanguageChanged() { return Get().languageChanged; }

void SetLanguage(std::string_view id) {
  if (!(std::ofstream(ChoiceFile()) << id << std::endl)) AppDebug::LogError("The language cannot be kept.");
  Get().Use(id);
  Get().languageChanged.Raise();
}

void Open(const std::string& folder) { Get().Open(folder); }

}  // namespace WxLocalization
