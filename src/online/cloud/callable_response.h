#pragma once

#include <memory>
#include <string>

#include "data/cloud/cloud_value.h"

// The answer of a cloud function, taken apart.
class CallableResponse {
 public:
  static constexpr const char* SuccessStatus = "422";

  // From FirebaseResponse::response. Throws std::runtime_error when that is no map.
  explicit CallableResponse(const std::string& response);

  const CloudValue& Data() const;  // A map, or null.
  std::string Status() const { return TextOf("status"); }
  std::string Error() const { return TextOf("error"); }
  bool IsSuccess() const { return Status() == SuccessStatus; }

 private:
  std::string TextOf(const char* key) const;

  std::shared_ptr<const CloudValue> responseDict;
};
