#include "core/boot/tarvold_agree_d.h"

#include "engine/scene/node.h"
#include "engine/system/app.h"
#include "engine/system/device.h"
#include "engine/system/preferences.h"

namespace {

constexpr const char* PPKeyTarvoldAgreeD = "tvd_agree_d";

}  // namespace

void TarvoldAgreeD::Awake() {
  if (Preferences::Get().Has(PPKeyTarvoldAgreeD)) return Completed();
  refRoot->Show();
}

void TarvoldAgreeD::Accept() {
  Preferences::Get().SetInt(PPKeyTarvoldAgreeD, 1);
  Preferences::Get().Save();
  Completed();
}

void TarvoldAgreeD::Reject() { App::Get().Quit(); }
void TarvoldAgreeD::GoTo(const std::string& url) { device::OpenUrl(url); }

void TarvoldAgreeD::Completed() {
  refRoot->Hide();
  onCompleted.Raise();
}
