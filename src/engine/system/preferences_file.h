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
  Values older;  // Of two broken files: what the older one says where the newer one says something, too.
  std::map<std::filesystem::path, std::string> broken;  // The files that were damaged, as they were found.
};

// The file as it is written.
std::string Text(const Values& values);

// A broken file gives way to the last good one. When both are broken, what is left of either counts, and the newer one
// first. None at all when a file is there but cannot be read. Nothing is touched.
std::optional<Content> Read(const std::filesystem::path& file);

// Writes the file whole or not at all. A sound one that it replaces stays beside it as the last good one.
std::error_code Replace(const std::filesystem::path& file, const std::string& text, bool isOldSound);

// A name that nothing else has: "preferences.WHY-20270131-184500.txt".
std::filesystem::path FreeNameBeside(const std::filesystem::path& file, std::string_view why);

// Returns when the file is safe on the disk. What could not be finished is taken away again.
std::error_code WriteWhole(const std::filesystem::path& file, const std::string& text);

}  // namespace preferences_file
