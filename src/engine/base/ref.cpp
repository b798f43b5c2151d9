#include "engine/base/ref.h"

#include <cstdlib>
#include <string_view>

#include "engine/base/log.h"

void FailForEmptyRef(const char* use, bool wasFilled) {
  std::string_view type = use;  // "T* Ref<T>::operator->() const [with T = Label]"
  type.remove_prefix(type.rfind("T = ") + 4);
  type.remove_suffix(1);
  const char* reason = wasFilled ? " is used although its object is gone" : " is used but was never filled";
  LogLine(LogLevel::Error, "Ref<" + std::string(type) + ">" + reason);
  std::abort();
}
