/*
 * Wraps the JSON library so that a wrong kind of value ends in a std::runtime_error through
 * Expect, and callers have one exception type to catch.
 */
#include "data/cloud/cloud_value.h"

#include <cmath>
#include <limits>
#include <nlohmann/json.hpp>

#include "records/stored/json_depth.h"
#include "records/stored/text_record.h"

namespace cloud {

namespace {

const CloudValue& Expect(bool isRight, const CloudValue& value, const std::string& kind) {
  if (!isRight) throw std::runtime_error("expected " + kind + ", found " + value.type_name());
  return value;
}

}  // namespace

CloudValue Parse(const std::string& json) {
  if (IsNestedTooDeeply(json)) throw std::runtime_error("the JSON is nested too deeply");
  // With false the parser throws nothing and marks bad input as discarded, which the next line
  // turns into the common exception.
  CloudValue value = CloudValue::parse(json, nullptr, false);
  if (value.is_discarded()) throw std::runtime_error("this is not JSON");
  return value;
}

// With replace, invalid UTF-8 becomes a replacement character instead of throwing.
std::string Dump(const CloudValue& value) { return value.dump(-1, ' ', false, CloudValue::error_handler_t::replace); }

const CloudValue& Map(const CloudValue& value) { return Expect(value.is_object(), value, "a map"); }

const CloudValue& List(const CloudValue& value) { return Expect(value.is_array(), value, "a list"); }

// By a view: GCC 14 takes the answer for a part of a text that was made for the call.
const CloudValue& Entry(const CloudValue& map, std::string_view key) {
  const std::string name(key);
  if (!Map(map).contains(name)) throw std::runtime_error('"' + name + "\" is missing");
  return map.at(name);
}

std::string Text(const CloudValue& value) {
  return value.is_string() ? value.get<std::string>() : Expect(value.is_number(), value, "a text").dump();
}

// Goes through text, so 12 and "12" both give 12, and 3.9 is cut to 3. The range check comes
// before the cast, which is undefined beyond int; NaN fails it as well.
int Int(const CloudValue& value) {
  double number = 0;
  Expect(ReadText(Text(value), number) && std::abs(number) <= std::numeric_limits<int>::max(), value, "a number");
  return static_cast<int>(number);
}

bool Flag(const CloudValue& value) { return Expect(value.is_boolean(), value, "a flag").get<bool>(); }

}  // namespace cloud
