#pragma once

#include <string_view>

#include "records/ids/card_kinds.h"

namespace GameConstants {

// The tag on which a rarity's name stands. None for a value that is no rarity.
constexpr std::string_view GetRarityIcon(CardRarity rarity) {
  constexpr std::string_view Icons[] = {"ui/tag/0", "ui/tag/1", "ui/tag/2", "ui/tag/3", "ui/tag/4"};
  const auto index = static_cast<size_t>(rarity);
  return index < std::size(Icons) ? Icons[index] : std::string_view();
}

}  // namespace GameConstants
