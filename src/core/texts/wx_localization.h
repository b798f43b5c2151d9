#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/event.h"

// Every text that the player reads, by its key: a section and a term, "Generic/g_start". The texts of a language lie in
// content/texts/<language>; what it lacks is shown in English, and what English lacks as the key itself.
namespace WxLocalization {

const std::string& GetValue(std::string_view key);
bool Has(std::string_view key);

struct Language {
  std::string id;    // "en"
  std::string name;  // As its speakers write it.
};
// Those that have texts.
const std::vector<Language>& Languages();
const Language& CurrentLanguage();
// Stays chosen at the next start, whatever happens to the preferences.
void SetLanguage(std::string_view id);
Event<>& LanguageChanged();

// Reads languages, texts and the player's choice anew, as at the start. Tests bring a folder of their own.
inline constexpr const char* TextsFolder = "texts";
void Open(const std::string& folder = TextsFolder);

}  // namespace WxLocalization
