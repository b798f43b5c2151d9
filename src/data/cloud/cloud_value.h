#pragma once

#include <nlohmann/json_fwd.hpp>
#include <string>
#include <string_view>

// What cloud functions take and answer: maps and lists of texts, numbers and flags.
using CloudValue = nlohmann::ordered_json;

// Reading throws std::runtime_error at a value of another kind. The message never quotes the value: it may be a secret.
namespace cloud {

CloudValue Parse(const std::string& json);
std::string Dump(const CloudValue& value);

const CloudValue& Map(const CloudValue& value);
const CloudValue& List(const CloudValue& value);
const CloudValue& Entry(const CloudValue& map, std::string_view key);

std::string Text(const CloudValue& value);  // Of a number, too.
int Int(const CloudValue& value);           // Of a text, too.
bool Flag(const CloudValue& value);

}  // namespace cloud
