#pragma once

#include <string>

// A player's name, fit for a label: short, on one line, and without anything that would be read as a colour mark.
std::string ShownPlayerName(const std::string& name);

// For the field in which it is changed, and back: only the name of who has chosen none is stored differently.
std::string EditablePlayerName(const std::string& name);
std::string StoredPlayerName(const std::string& typed);
