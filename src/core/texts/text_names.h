#pragma once

#include "core/texts/wx_localization.h"
#include "engine/tables/known_names.h"

// For tables that name texts: TextNames("Tutorial/").Read(row, "caption").
inline KnownNames TextNames(std::string section = {}) { return {"text", WxLocalization::Has, std::move(section)}; }
