#pragma once

#include <string>
#include <string_view>

// The text of this key with a count in it: "3 stages cleared". For a count of 1 its singular is taken, if the texts
// have one under the same key with "_one" behind it.
std::string CountedText(std::string_view key, int count);
