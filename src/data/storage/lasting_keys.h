#pragma once

#include <string_view>

// What goes on when a copy of the record is restored: all else that is stored gives way to it.
namespace LastingKeys {

constexpr std::string_view ClockWarper = "clockWarper";      // Its plan and its rest.
constexpr std::string_view InboxClaim = "inbox_open_claim";  // The gift that the inbox has been asked for.
constexpr std::string_view All[] = {ClockWarper, InboxClaim};

}  // namespace LastingKeys
