#include "core/boot/ask_for_language.h"

#include "core/texts/wx_localization.h"
#include "engine/scene/node.h"
#include "engine/system/preferences.h"

namespace {

constexpr const char* PPKeySelectedLanguage = "playerSelectedLanguage";

}  // namespace

void AskForLanguage::Start() {
  const bool hasChoice = WxLocalization::Languages().size() > 1;
  if (!hasChoice || Preferences::Get().Has(PPKeySelectedLanguage)) return DoneThis();
  root->Show();
}

void AskForLanguage::PickedLanguage(const std::string& id) {
  WxLocalization::SetLanguage(id);
  Preferences::Get().SetText(PPKeySelectedLanguage, "");
  Preferences::Get().Save();
  DoneThis();
}

void AskForLanguage::DoneThis() {
  root->Hide();
  LanguagePickDone.Raise();
}
