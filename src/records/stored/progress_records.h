#pragma once

#include "records/ids/challenge_ids.h"
#include "records/ids/player_ids.h"
#include "records/ids/reward_ids.h"

struct ChallengeProgress {
  ChallengeId id = {};
  int index = 0;  // Above 0: cleared.

  static void Fields(auto& record, auto field) {
    field("id", record.id);
    field("index", record.index);
  }
};

struct HeroesChallengeChapterRunData {
  int index = 0;  // How many challenges of the chapter are won.

  static void Fields(auto& record, auto field) { field("index", record.index); }
};

struct CardPackProgress {
  CardPackId id = {};
  int index = 0;  // Packs opened.

  static void Fields(auto& record, auto field) {
    field("id", record.id);
    field("index", record.index);
  }
};

struct TutorialShownLock {
  TutorialShownLockId id = {};
  int index = 0;  // Above 0: shown.

  static void Fields(auto& record, auto field) {
    field("id", record.id);
    field("index", record.index);
  }
};
