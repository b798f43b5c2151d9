#pragma once

#include <string>
#include <vector>

// What is wrong with the text of a table, whoever reads its rows later. Each line begins with the file's name.
struct TableTextFaults {
  std::string refusal;                // Why it is no table: "clips/pack.json, line 12: unexpected '}'".
  std::vector<std::string> repeated;  // What stands twice in one object. Its reader sees only the last.
};

TableTextFaults FindFaultsInText(const std::string& json, const std::string& fileName);
