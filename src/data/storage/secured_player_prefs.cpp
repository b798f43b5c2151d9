/*
 * Keeps texts in the preferences as value, delimiter and signature. SetString signs, and the other
 * setters turn their number into text and go through it; Find checks the signature, and the
 * getters build on Find, so a missing entry and a wrongly signed one both end in the fallback.
 */
#include "data/storage/secured_player_prefs.h"

#include "engine/base/digest.h"
#include "engine/system/device.h"
#include "engine/system/preferences.h"
#include "records/stored/text_record.h"

namespace {

constexpr char Delimiter = '*';

// Never change it: no saved game could be read any more.
constexpr const char* PrivateKey = "tofu&pizza-4-all";

std::string Sign(std::string_view value) {
  // Made once in a run. The device's id is part of it, so the same value is signed differently on
  // another machine.
  static const std::string secretKey = PrivateKey + device::UniqueId();
  return MD5Hash::GetMd5Hash(std::string(value) + secretKey);
}

std::optional<std::string> Verify(const std::string& stored) {
  // The last one: a player may have put the same sign into his name.
  const size_t delimiter = stored.rfind(Delimiter);
  if (delimiter == stored.npos) return std::nullopt;
  // Splits "42*" and its signature into 42 and the signature, then signs 42 again to compare.
  const std::string value = stored.substr(0, delimiter);
  return Sign(value) == stored.substr(delimiter + 1) ? std::optional(value) : std::nullopt;
}

template <class T>
T Get(std::string_view key, T fallback) {
  if (const auto text = SecuredPlayerPrefs::Find(key)) ReadText(*text, fallback);
  return fallback;
}

}  // namespace

void SecuredPlayerPrefs::SetString(std::string_view key, std::string_view value) {
  Preferences::Get().SetText(key, std::string(value) + Delimiter + Sign(value));
}

void SecuredPlayerPrefs::SetInt(std::string_view key, int value) { SetString(key, ToText(value)); }
void SecuredPlayerPrefs::SetFloat(std::string_view key, float value) { SetString(key, ToText(value)); }

std::optional<std::string> SecuredPlayerPrefs::Find(std::string_view key) {
  return Verify(Preferences::Get().GetText(key));
}

void SecuredPlayerPrefs::Mend() {
  Preferences& preferences = Preferences::Get();
  for (const std::string& key : preferences.KeysWith("")) {
    const std::string older = preferences.GetOlderText(key);
    // The older text must pass the check itself and the current one must fail it, so a sound newer
    // value is not rolled back.
    if (Verify(older) && !Find(key)) preferences.SetText(key, older);
  }
}

std::string SecuredPlayerPrefs::GetString(std::string_view key, std::string_view fallback) {
  return Find(key).value_or(std::string(fallback));
}

int SecuredPlayerPrefs::GetInt(std::string_view key, int fallback) { return Get(key, fallback); }
float SecuredPlayerPrefs::GetFloat(std::string_view key, float fallback) {
  // Read as a double and narrowed afterwards.
  return static_cast<float>(Get(key, static_cast<double>(fallback)));
}
