#pragma once

#include <functional>
#include <string>

#include "engine/label.h"

namespace parts {

// What a part says: a term of the localization ("Generic/g_start"), which follows the language, or fixed words.
struct Words {
  Words() = default;
  Words(const char* t) : text(t) {}
  Words(std::string t) : text(std::move(t)) {}

  std::string text;
  bool isFixed = false;
};

// For numbers, names and whatever else no translator sees.
Words Fixed(std::string text);

// Shows the words, and shows them again when the language changes.
void Say(Label& label, const Words& words);

// Turns terms into texts. Until one is given, parts show the term's last part.
void UseTexts(std::function<std::string(const std::string& term)> translate);
void OnLanguageChanged();

}  // namespace parts
