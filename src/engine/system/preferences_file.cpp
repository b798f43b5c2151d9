#include "engine/system/preferences_file.h"

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <charconv>
#include <cstdio>
#include <ctime>
#include <optional>
#include <tuple>
#include <type_traits>

#include "engine/base/digest.h"
#include "engine/base/log.h"
#include "engine/system/clock.h"
#include "engine/system/device.h"

namespace fs = std::filesystem;

namespace preferences_file {
namespace {

constexpr std::string_view Kinds = "tif";  // Text, int, float: the order of Value.
constexpr std::string_view SealMark = "seal ";
constexpr size_t SealSize = SealMark.size() + 64 + 1;

fs::path Beside(const fs::path& file, std::string_view word) {
  return file.parent_path() / (file.stem().string() + "." + std::string(word) + file.extension().string());
}

fs::path LastGood(const fs::path& file) { return Beside(file, "last-good"); }

// Texts stand as they are, after their size: "5:coins".
void Append(std::string& out, std::string_view text) {
  out += std::to_string(text.size());
  out += ':';
  out += text;
}

template <class Number>
requires std::is_arithmetic_v<Number>
void Append(std::string& out, Number number) {
  char digits[32];
  Append(out, std::string_view(digits, std::to_chars(digits, digits + sizeof digits, number).ptr));
}

// None when something else stands there.
std::optional<std::string_view> Take(std::string_view& in) {
  const size_t colon = in.find(':');
  size_t size = 0;
  if (colon == in.npos || std::from_chars(in.data(), in.data() + colon, size).ptr != in.data() + colon) return {};
  if (size > in.size() - colon - 1) return {};
  const std::string_view text = in.substr(colon + 1, size);
  in.remove_prefix(colon + 1 + size);
  return text;
}

template <class Number>
Number ToNumber(std::string_view text) {
  Number number{};
  std::from_chars(text.data(), text.data() + text.size(), number);
  return number;
}

Value ToValue(char kind, std::string_view text) {
  if (kind == 'i') return ToNumber<int>(text);
  if (kind == 'f') return ToNumber<float>(text);
  return std::string(text);
}

std::string Seal(std::string_view lines) { return std::string(SealMark) + Sha256(lines) + "\n"; }

// Leaves out what is broken. False when there is such a line.
bool ReadLines(std::string_view lines, Values& values) {
  bool isWhole = true;
  while (!lines.empty()) {
    std::string_view rest = lines.substr(1);
    const auto key = Take(rest), value = Take(rest);
    if (key && value && rest.starts_with('\n')) {
      values.emplace(*key, ToValue(lines.front(), *value));
      lines = rest.substr(1);
    } else {
      isWhole = false;
      lines.remove_prefix(std::min(lines.find('\n'), lines.size() - 1) + 1);
    }
  }
  return isWhole;
}

// False when anything is missing or was changed. The values are those that can be read all the same.
bool Unseal(std::string_view text, Values& values) {
  const std::string_view lines = text.substr(0, text.size() - std::min(text.size(), SealSize));
  if (text.substr(lines.size()) == Seal(lines)) return ReadLines(lines, values);
  ReadLines(text, values);
  return false;
}

std::error_code LastError() { return {errno, std::generic_category()}; }

std::error_code ReadWhole(const fs::path& file, std::string& text) {
  std::FILE* in = std::fopen(file.c_str(), "rb");
  if (!in) return LastError();
  char piece[4096];
  while (const size_t size = std::fread(piece, 1, sizeof piece, in)) text.append(piece, size);
  const std::error_code error = std::ferror(in) ? LastError() : std::error_code();
  std::fclose(in);
  return error;
}

// A file's new name is only safe once its folder is on the disk, too.
void SyncFolder(const fs::path& folder) {
  const int opened = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  if (opened < 0) return;
  fsync(opened);  // Some file systems cannot, or need not.
  close(opened);
}

}  // namespace

std::string Text(const Values& values) {
  std::string lines;
  for (const auto& [key, value] : values) {
    lines += Kinds[value.index()];
    Append(lines, key);
    std::visit([&](const auto& v) { Append(lines, v); }, value);
    lines += '\n';
  }
  return lines + Seal(lines);
}

std::optional<Content> Read(const fs::path& file) {
  Content content;
  for (const fs::path& candidate : {file, LastGood(file)}) {
    std::string text;
    const std::error_code error = ReadWhole(candidate, text);
    if (error == std::errc::no_such_file_or_directory) continue;
    if (error) {
      LogWarning(candidate.string() + " cannot be read: " + error.message() + ". It is left as it is.");
      return std::nullopt;
    }
    Values values;
    const bool isSound = Unseal(text, values);
    if (isSound) content.values.clear();
    content.values.merge(values);
    if (isSound) break;
    content.older = std::move(values);
    LogWarning(candidate.string() + " is broken. A copy is kept before it is replaced.");
    content.broken.emplace(candidate, std::move(text));
  }
  return content;
}

std::error_code Replace(const fs::path& file, const std::string& text, bool isOldSound) {
  const fs::path next = Beside(file, "new");
  std::error_code error = WriteWhole(next, text);
  // When the program dies between these two, the last good one is read.
  if (!error && isOldSound && fs::exists(file, error)) fs::rename(file, LastGood(file), error);
  if (!error) fs::rename(next, file, error);
  if (!error) SyncFolder(file.parent_path());
  return error;
}

fs::path FreeNameBeside(const fs::path& file, std::string_view why) {
  const std::time_t now = std::chrono::system_clock::to_time_t(Clock::Get().Wall());
  std::tm local{};
  localtime_r(&now, &local);
  char time[32];
  std::strftime(time, sizeof time, "-%Y%m%d-%H%M%S", &local);
  const std::string word = std::string(why) + time;
  fs::path name = Beside(file, word);
  std::error_code closed;  // Then writing will fail, and say why.
  for (int i = 2; fs::exists(name, closed); ++i) name = Beside(file, word + "-" + std::to_string(i));
  return name;
}

std::error_code WriteWhole(const fs::path& file, const std::string& text) {
  std::ignore = device::MakeFolder(file.parent_path());  // Somebody may have moved it away.
  std::FILE* out = std::fopen(file.c_str(), "wb");
  if (!out) return LastError();
  std::error_code error;
  if (std::fwrite(text.data(), 1, text.size(), out) != text.size() || std::fflush(out) != 0 ||
      fsync(fileno(out)) != 0) {
    error = LastError();
  }
  if (std::fclose(out) != 0 && !error) error = LastError();
  if (error) std::remove(file.c_str());  // Gives a full disk its space back.
  return error;
}

}  // namespace preferences_file
