/*
 * Gathers log text and puts the whole of it into the label on each append, so "a" and then "b"
 * show as "ab". The reports at the end write through the same append.
 */
#include "online/account/google_musts_debugging.h"

#include "online/account/google_musts.h"
#include "online/account/google_musts_firebase_login.h"

void GoogleMustsDebugging::LogTextAppend(const std::string& text) {
  if (txtLog) txtLog->SetText(written += text);
}

void GoogleMustsDebugging::ClearLog() {
  if (txtLog) txtLog->SetText(written = {});
}

void GoogleMustsDebugging::ListFirebaseAuthLinks() {
  LogTextAppendSingleLine("Providers:");
  // Without a user there is no list, and only the heading and the ruler are written.
  if (const auto providers = GoogleMusts::FirebaseLogin().GetProviders()) {
    for (const std::string& provider : *providers) LogTextAppendSingleLine(provider);
  }
  LogTextAppendLine(std::string(27, '='));
}

void GoogleMustsDebugging::ShowCurrentUser() {
  LogTextAppendLine(GoogleMusts::Instance()->FirebaseUserExist() ? "Current User Exist: True"
                                                                 : "Current User Exist: False");
}
