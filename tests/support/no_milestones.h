#pragma once

#include "meta/milestones/milestones.h"

// While one of these lives, no milestone pays or is celebrated: a player whose best stage a test has only set would get
// artifacts at the start of his next run.
class NoMilestones {
  const SO_MilestoneStaticData none{};
  const SO_MilestoneStaticData::Replacement replacement{none};
};
