#pragma once

#include <string_view>

// What no copy of a record holds, so that it goes on when one is restored.
namespace LastingKeys {

constexpr std::string_view ClockWarper = "clockWarper";      // Its plan and its rest.
constexpr std::string_view InboxClaim = "inbox_open_claim";  // The gift that the inbox has been asked for.
constexpr std::string_view All[] = {ClockWarper, InboxClaim};

}  // namespace LastingKeys
