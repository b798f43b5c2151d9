#include "online/cloud/callable_response.h"

#include <nlohmann/json.hpp>

#include "core/shell/app_debug.h"

CallableResponse::CallableResponse(const std::string& response)
    : responseDict(std::make_shared<CloudValue>(response.empty() ? CloudValue() : cloud::Parse(response))) {
  if (!responseDict->is_null()) cloud::Map(*responseDict);
  if (!responseDict->contains("data")) AppDebug::LogWarning("Response does not have 'data' field.");
}

const CloudValue& CallableResponse::Data() const {
  static const CloudValue none;
  const auto data = responseDict->find("data");
  return data != responseDict->end() && data->is_object() ? *data : none;
}

std::string CallableResponse::TextOf(const char* key) const {
  const auto entry = responseDict->find(key);
  if (entry == responseDict->end() || entry->is_null()) return {};
  return entry->is_string() ? entry->get<std::string>() : cloud::Dump(*entry);
}
