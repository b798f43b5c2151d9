#pragma once

#include <string_view>

// Asked before a stored text is parsed: copying or writing a deeply nested document would overflow the stack.
bool IsNestedTooDeeply(std::string_view json);
