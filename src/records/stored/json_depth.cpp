#include "records/stored/json_depth.h"

bool IsNestedTooDeeply(std::string_view json) {
  constexpr int Deepest = 64;
  int depth = 0;
  bool isInText = false;
  for (size_t i = 0; i < json.size() && depth <= Deepest; ++i) {
    const char sign = json[i];
    if (sign == '"') isInText = !isInText;
    if (isInText) {
      if (sign == '\\') ++i;
    } else {
      depth += (sign == '[' || sign == '{') - (sign == ']' || sign == '}');
    }
  }
  return depth > Deepest;
}
