#pragma once

#include <string>

class Node;

// Long-lived: tells the player of failed saves, damaged saves and faulty tables.
void BuildTroubleDialogs(Node& node);

// A scene that only says why the game does not run. Its words are fixed: the game's texts may be what is broken.
struct LastWords {
  std::string title, text, detail;
};
void BuildLastWords(Node& root, const LastWords& words);
