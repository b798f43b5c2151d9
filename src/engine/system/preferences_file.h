#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <system_error>
#include <variant>

// The file of the preferences: a line for each value, sealed with a digest, so that a half-written file is noticed.
namespace preferences_file {

using Value = std::variant<std::string, int, float>;
using Values = std::map<std::string, Value, std::less<>>;

struct Content {
  Values values;
  bool isDamaged = false;  // A broken file was put aside.
};

std::string Lines(const Values& values);

// Writes a sealed file whole or not at all; the one that it replaces stays beside it.
std::error_code Replace(const std::filesystem::path& file, const std::string& lines);

// A broken file is put aside and the last good one read. When both are broken, what is left of them counts. None at all
// when a file is there but cannot be read: that is not broken, and nothing is touched.
std::optional<Content> Read(const std::filesystem::path& file);

// A name that nothing else has: "preferences.WHY-20270131-184500.txt".
std::filesystem::path FreeNameBeside(const std::filesystem::path& file, std::string_view why);

// Returns when the file is safe on the disk. What could not be finished is taken away again.
std::error_code WriteSealed(const std::filesystem::path& file, const std::string& lines);

}  // namespace preferences_file
