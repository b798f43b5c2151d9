#pragma once

#include <string>

// A player's name, fit for a label: short, on one line, and without anything that would be read as a colour mark.
std::string ShownPlayerName(const std::string& name);

// Empty for who has not chosen one.
std::string ChosenPlayerName(const std::string& name);
