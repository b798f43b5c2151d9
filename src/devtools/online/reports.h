#pragma once

#include <string>

#include "engine/base/callback.h"

namespace devtools {

// How the online panels tell what a service has answered.

std::string FlagText(bool flag);
void ShowOnScreen(const std::string& line);  // In the log of the sign-in module.

// Each writes its words and then the answer.
Callback<bool> FlagOnScreen(std::string words);
Callback<bool> FlagInLog(std::string words);

}  // namespace devtools
