#pragma once

#include <string>
#include <vector>

#include "records/ids/card_kinds.h"
#include "records/ids/reward_ids.h"

struct GiftRow {
  std::string id, title, desc;
  InboxGiftType type{};
  std::vector<int> values{};
};

// A card that rivals may play.
struct RivalCard {
  CardId id{};
  CardRole role{};
  int skillOptions = 0;  // On which points can lie.
};

struct ArenaRules {
  bool isOpen = false;
  int firstRating = 0;
  int ratingRange = 0;  // Rivals are at most so much above or below the player.
  int rivalCount = 0;
  std::vector<std::string> rivalNames{};
  std::vector<RivalCard> cards{};
};

// What the backend knows from content/online/.
struct BackendContent {
  std::vector<GiftRow> welcomeGifts;
  std::vector<GiftRow> weeklyGifts;  // In turn.
  ArenaRules arena;
};

BackendContent ReadBackendContent();
