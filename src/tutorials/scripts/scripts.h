#pragma once

#include <string_view>

class Node;
class Tutorial_Resolver;

// The player's progress through the first lessons. It counts down.
namespace TutorialProgress {
constexpr int NewPlayer = 1423;
constexpr int BeforeLessons = 1422;  // Of records that were begun when the game had no lessons.
constexpr int FirstRunDone = 1421;
constexpr int DeckDone = 1420;
constexpr int OpeningRead = 1419;
constexpr int ArtifactsDone = 1418;
constexpr int EndIndex = 1417;
}  // namespace TutorialProgress

// By the name that content/tutorials/ gives it. None when there is no such lesson.
Tutorial_Resolver* AddLesson(Node& parent, std::string_view assetName);
bool IsLesson(std::string_view assetName);

namespace lessons {
using Maker = Tutorial_Resolver&(Node& node);
Maker AddStraightToBattle, AddFirstRun, AddDeckLesson, AddSecondRunOpening, AddArtifactLesson, AddShopLesson;
Maker AddHubBeforeArtifacts, AddHubAfterArtifacts, AddCoreEnd, AddBackwardCompatibility, AddEarlyRecord;
Maker AddBattleChestIntro, AddBossChallengeIntro, AddCharacterPanelIntro, AddClockWarperIntro, AddTapChallengeIntro;
}  // namespace lessons
