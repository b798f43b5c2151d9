#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <system_error>
#include <variant>

// The file of the preferences: a line for each value, sealed with a digest, so that a half-written file is noticed.
namespace preferences_file {

using Value = std::variant<std::string, int, float>;
using Values = std::map<std::string, Value, std::less<>>;

std::string Lines(const Values& values);

// Writes a sealed file whole or not at all; the one that it replaces stays beside it.
std::error_code Replace(const std::filesystem::path& file, const std::string& lines);

// A broken file is put aside and the last good one read. Without any, there are no values.
Values Read(const std::filesystem::path& file);

// Writes a sealed copy under a name that nothing else has: "preferences.WHY-20270131-184500.txt".
std::error_code KeepCopy(const std::filesystem::path& file, const std::string& lines, std::string_view why);

}  // namespace preferences_file
