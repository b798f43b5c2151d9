#include "core/texts/wx_localization.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <unordered_map>

#include "core/shell/app_debug.h"
#include "engine/base/table.h"
#include "engine/system/device.h"
#include "engine/system/folders.h"

namespace fs = std::filesystem;

namespace {

constexpr const char* English = "en";

// Found without making a string of the key.
struct KeyHash : std::hash<std::string_view> {
  using is_transparent = void;
};
using Texts = std::unordered_map<std::string, std::string, KeyHash, std::equal_to<>>;

// Below the content folder, unless it is a whole path.
void ReadTexts(const fs::path& folder, Texts& texts) {
  std::error_code error;
  for (const auto& file : fs::directory_iterator(ContentFolder() / folder, error)) {
    for (const TableRow& section : ReadTable(folder / file.path().filename())) {
      for (const std::string& term : section.FieldNames()) {
        if (std::string text = section.Text(term); !text.empty()) texts[section.Name() + "/" + term] = std::move(text);
      }
    }
  }
  if (error) AppDebug::LogError("The texts in " + folder.string() + " cannot be read: " + error.message());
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
    texts.clear();
    ReadTexts(folder / English, texts);
    if (Current().id != English) ReadTexts(folder / Current().id, texts);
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
  Texts& texts = Get().texts;
  if (const auto found = texts.find(key); found != texts.end()) return found->second;
  AppDebug::LogError("There is no text for \"" + std::string(key) + "\".");
  return texts.emplace(key, key).first->second;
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
