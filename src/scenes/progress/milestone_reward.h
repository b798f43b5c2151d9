#pragma once

class Node;
struct MilestoneRewardData;

// The picture of what a milestone brings, some 200 units high in the middle of `parent`.
Node& AddMilestoneReward(Node& parent, const MilestoneRewardData& milestone);
Node& AddComingMilestoneReward(Node& parent, const MilestoneRewardData& milestone);  // Not yet reached.
// As large as `parent`. Its name is in a tooltip.
Node& AddSmallMilestoneReward(Node& parent, const MilestoneRewardData& milestone);
