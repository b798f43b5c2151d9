#pragma once

#include <string_view>

#include "core/shell/wx_localization.h"
#include "core/ui/text_popup.h"

// An answer may come late, to a scene without a message box.
inline void TellPlayer(std::string_view textKey) {
  if (TextPopup* popup = TextPopup::Instance()) popup->DoText(WxLocalization::GetValue(textKey));
}
