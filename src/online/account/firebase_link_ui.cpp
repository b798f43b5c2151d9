/*
 * Shows for each provider item whether the user is linked with it, and carries out link and unlink
 * clicks. The state is read afresh from the sign-in service's provider list on startup, on a
 * change of user and after each answer. A click puts the blocker up before it calls the login
 * helper, and OnAnswer takes it down.
 */
#include "online/account/firebase_link_ui.h"

#include "core/dialogs/tell_player.h"
#include "online/account/google_musts.h"
#include "online/account/google_musts_login.h"
#include "online/account/google_musts_starter.h"

void FirebaseLinkUI::Start() {
  // Of two items with the same providerId, only the later would be refreshed.
  for (FirebaseLinkItem* item : node.GetAllInChildren<FirebaseLinkItem>()) itemDict[item->providerId] = item;
  GoogleMusts::Instance()->FirebaseUserStateChanged.Add(Bind(*this, &FirebaseLinkUI::RefreshAllState));
  Initialize();
}

void FirebaseLinkUI::Initialize() {
  GoogleMusts::Starter().NotifyOnInitialized(Bind(*this, &FirebaseLinkUI::RefreshAllState));
}

void FirebaseLinkUI::RefreshAllState() {
  for (const auto& [provider, item] : itemDict) SetState(*item, GoogleMusts::FirebaseLogin().IsLinkedWith(provider));
}

void FirebaseLinkUI::SetState(FirebaseLinkItem& item, bool isConnected) {
  const State& state = isConnected ? connected : disconnected;
  item.button->SetLook(state.look);
  item.txtButtonLabel->SetText(WxLocalization::GetValue(state.textKey));
  if (isConnected) {
    item.Connected();
  } else {
    item.Disconnected();
  }
}

void FirebaseLinkUI::ClickGPGS() {
  OnOpsStart();
  if (GoogleMusts::FirebaseLogin().IsLinkedWith(GoogleMustsAuthProvider::ProviderId::PlayGames)) {
    GoogleMusts::Login().UnlinkGPGS(Bind(*this, &FirebaseLinkUI::OnAnswer, "Account/unlink_failed"));
  } else {
    GoogleMusts::Login().LinkGPGS(Bind(*this, &FirebaseLinkUI::OnAnswer, "Account/link_failed"));
  }
}

void FirebaseLinkUI::ClickFacebook() {
  OnOpsStart();
  GoogleMusts::Login().LinkFacebook(Bind(*this, &FirebaseLinkUI::OnAnswer, "Account/link_failed"));
}

void FirebaseLinkUI::OnAnswer(const char* failureKey, bool success) {
  // Linking may leave the user's id as it was, and then FirebaseUserStateChanged is not raised, so
  // the items are refreshed here too.
  RefreshAllState();
  OnOpsDone();
  if (!success) TellPlayer(failureKey);
}
