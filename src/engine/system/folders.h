#pragma once

#include <filesystem>

// Where the program finds what it was built with.
const std::filesystem::path& AssetsFolder();          // Pictures, sounds, fonts.
const std::filesystem::path& ContentFolder();         // Tables and texts.
void UseContentFolder(std::filesystem::path folder);  // To try out other tables. Before the first one is read.
