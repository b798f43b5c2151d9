#pragma once

#include <string_view>

#include "core/dialogs/text_popup.h"
#include "core/texts/wx_localization.h"

// An answer may come late, to a scene without a message box.
inline void TellPlayer(std::string_view textKey) {
  if (TextPopup* popup = TextPopup::Instance()) popup->DoText(WxLocalization::GetValue(textKey));
}
