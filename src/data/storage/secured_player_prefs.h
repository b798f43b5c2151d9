#pragma once

#include <optional>
#include <string>
#include <string_view>

// Signed texts in the preferences. One that was edited by hand, or copied from another machine, reads as the fallback.
namespace SecuredPlayerPrefs {

void SetString(std::string_view key, std::string_view value);
void SetInt(std::string_view key, int value);
void SetFloat(std::string_view key, float value);

// Nothing when the key is missing or its signature is wrong.
std::optional<std::string> Find(std::string_view key);
std::string GetString(std::string_view key, std::string_view fallback = {});
int GetInt(std::string_view key, int fallback = 0);
float GetFloat(std::string_view key, float fallback = 0);

// Where both files were broken, takes from the older one what only that has rightly signed.
void Mend();

}  // namespace SecuredPlayerPrefs
