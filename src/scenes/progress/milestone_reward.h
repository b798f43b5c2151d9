#pragma once

#include "engine/base/geometry.h"

class Node;
struct MilestoneRewardData;

// The picture of what a milestone brings, some 200 units high around `middle`.
Node& AddMilestoneReward(Node& parent, Vec2 middle, const MilestoneRewardData& milestone);
