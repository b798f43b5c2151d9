/*
 * Finds the function that builds a lesson from the lesson's name. IsLesson and AddLesson both
 * search the one table in FindMaker, so a name that the tables' readers accept is one that can be
 * built. A new lesson needs its row there.
 */
#include "tutorials/scripts/scripts.h"

#include <string>
#include <utility>

#include "engine/scene/node.h"

namespace {

lessons::Maker* FindMaker(std::string_view assetName) {
  using namespace lessons;
  constexpr std::pair<std::string_view, Maker*> Makers[] = {
      {"Core_1", AddStraightToBattle},
      {"Core_2", AddFirstRun},
      {"Core_3", AddDeckLesson},
      {"Core_4", AddSecondRunOpening},
      {"Core_5_E_A", AddArtifactLesson},
      {"Core_5_E_S", AddShopLesson},
      {"Core_5_D_A", AddHubBeforeArtifacts},
      {"Core_5_D_B", AddHubAfterArtifacts},
      {"Core_End", AddCoreEnd},
      {"BackwardCompatibility", AddBackwardCompatibility},
      {"EarlyRecord", AddEarlyRecord},
      {"Unlock_BattleChest", AddBattleChestIntro},
      {"Unlock_BossChallenge", AddBossChallengeIntro},
      {"Unlock_CharacterPanel", AddCharacterPanelIntro},
      {"Unlock_ClockWarper", AddClockWarperIntro},
      {"Unlock_TapChallenge", AddTapChallengeIntro},
  };
  for (const auto& [name, make] : Makers) {
    // The match is exact, capitals included: "core_1" finds nothing.
    if (name == assetName) return make;
  }
  return nullptr;
}

}  // namespace

bool IsLesson(std::string_view assetName) { return FindMaker(assetName) != nullptr; }

Tutorial_Resolver* AddLesson(Node& parent, std::string_view assetName) {
  lessons::Maker* make = FindMaker(assetName);
  // The child node is made only once a maker is found, so an unknown name leaves no empty node
  // under the parent.
  return make ? &make(parent.AddChild(std::string(assetName))) : nullptr;
}
