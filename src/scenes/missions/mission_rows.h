#pragma once

class Node;

// The templates of what the mission book lists.
void BuildAchievementRow(Node& row);
void BuildDailyMissionRow(Node& row);
void BuildStreakDay(Node& day);
