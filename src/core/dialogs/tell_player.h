#pragma once

#include <string_view>

#include "core/dialogs/text_popup.h"
#include "core/texts/wx_localization.h"
#include "engine/base/format.h"

// An answer may come late, to a scene without a message box.
inline void TellPlayer(std::string_view textKey, const auto&... values) {
  if (TextPopup* popup = TextPopup::Instance()) popup->DoText(Format(WxLocalization::GetValue(textKey), values...));
}
