#pragma once

#include <string>

#include "engine/text/label.h"

namespace parts {

// What a part says: a key of the game's texts ("Generic/g_start"), which follows the language, or fixed words.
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

}  // namespace parts
