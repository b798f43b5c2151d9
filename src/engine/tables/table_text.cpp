/*
 * Checks a table's text in one pass without building its JSON. The parser calls TextCheck as it
 * reads; Enter and Leave keep a stack of the open objects and lists, by which key finds repeated
 * names and Place says where they stand. A parse error ends the pass, and FindFaultsInText then
 * returns the refusal alone, without the repeats found so far.
 */
#include "engine/tables/table_text.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <set>
#include <string_view>

namespace {

using Json = nlohmann::ordered_json;

// Looks through a text without keeping it: where it stops being JSON, which the parser's exceptions do not always say,
// and what stands twice in one object.
class TextCheck : public nlohmann::json_sax<Json> {
 public:
  explicit TextCheck(std::string fileName) : fileName(std::move(fileName)) {}

  bool null() override { return true; }
  bool boolean(bool) override { return true; }
  bool number_integer(number_integer_t) override { return true; }
  bool number_unsigned(number_unsigned_t) override { return true; }
  bool number_float(number_float_t, const string_t&) override { return true; }
  bool string(string_t&) override { return true; }
  bool binary(binary_t&) override { return true; }
  bool start_object(size_t) override { return Enter(); }
  bool end_object() override { return Leave(); }
  bool start_array(size_t) override { return Enter(); }
  bool end_array() override { return Leave(); }
  bool key(string_t& name) override {
    if (!levels.back().names.insert(name).second) repeated.push_back(Place() + ": \"" + name + "\" stands there twice");
    levels.back().name = name;
    hasRows = true;
    return true;
  }
  bool parse_error(size_t at, const std::string&, const Json::exception& error) override {
    position = at;
    reason = error.what();
    return false;
  }

  size_t position = 0;
  std::string reason;
  bool hasRows = false;
  std::vector<std::string> repeated;

 private:
  struct Level {
    std::set<std::string> names;
    std::string name;  // Of the field that is being read.
    int row = 0;       // In a list instead.
  };

  bool Enter() {
    if (!levels.empty()) {
      ++levels.back().row;
      hasRows = true;
    }
    levels.emplace_back();
    return true;
  }
  bool Leave() {
    levels.pop_back();
    return true;
  }
  // The innermost level is left out, as the message names the field itself. For a repeat in the
  // second object of the list "clips" in pack.json, this gives "pack.json, clips, row 2".
  std::string Place() const {
    std::string place = fileName;
    for (size_t i = 0; i + 1 < levels.size(); ++i) {
      place += ", " + (levels[i].name.empty() ? "row " + std::to_string(levels[i].row) : levels[i].name);
    }
    return place;
  }

  std::string fileName;
  std::vector<Level> levels;
};

// "line 12: unexpected '}'; expected string literal"
std::string DescribeFault(std::string_view json, size_t position, std::string reason) {
  // The position counts the characters read, the offending one among them. Leaving that out keeps
  // a line break that is itself the fault from counting, and the max keeps 0 from wrapping round.
  const std::string_view before = json.substr(0, std::max<size_t>(position, 1) - 1);
  for (const std::string_view preamble : {"] ", " - "}) {
    if (const size_t at = reason.find(preamble); at != std::string::npos) reason.erase(0, at + preamble.size());
  }
  return "line " + std::to_string(std::ranges::count(before, '\n') + 1) + ": " + reason;
}

}  // namespace

TableTextFaults FindFaultsInText(const std::string& json, const std::string& fileName) {
  TextCheck check(fileName);
  if (!Json::sax_parse(json, &check)) {
    return {.refusal = fileName + ", " + DescribeFault(json, check.position, check.reason), .repeated = {}};
  }
  // An empty list or object is sound JSON but holds no rows, nor does a list of bare numbers:
  // hasRows needs a key or a nested list or object.
  return {.refusal = check.hasRows ? "" : fileName + ": holds no rows", .repeated = check.repeated};
}
