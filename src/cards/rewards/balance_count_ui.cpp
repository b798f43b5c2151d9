#include "cards/rewards/balance_count_ui.h"

#include "core/animated/incrementing_text.h"
#include "core/texts/wx_localization.h"
#include "data/player_data_controller.h"
#include "engine/scene/node.h"

void BalanceCountUI::Awake() { myTxt = node.Get<IncrementingText>(); }

void BalanceCountUI::Start() {
  if (!PlayerDataController::Instance()) return;
  BalanceChanged(kind).Add(Bind(*this, &BalanceCountUI::SetText));
  SetText(BalanceOf(kind));
}

void BalanceCountUI::SetText(int value) {
  myTxt->SetText(value, usePrefix ? WxLocalization::GetValue("CountCaption/" + ToName(kind)) : "{0:#,0}");
}
