#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "records/ids/named_enum.h"

NAMED_ENUM(TutorialTriggerType, None = 0, Index, FeatureFirstTouch, ResourceFirstReach, ShownLock, IndexAsLowAs,
           AtScene, AnyIndex, AnyScene)

struct TutorialTriggerData {
  TutorialTriggerType trigger = TutorialTriggerType::None;
  std::vector<double> value{};

  bool Holds() const;
};

// Starts a lesson with its scene, when all its triggers hold.
struct TutorialHook {
  std::string assetName{};
  bool showStory = false;
  bool uniqueInstance = false;  // Once such a hook has fired, the next of the kind ends the list.
  bool disabled = false;
  std::vector<TutorialTriggerData> triggerData{};

  bool ConditionMet() const;
};

struct TextsPack {
  std::string lkValue;  // Under "Tutorial/".
  bool noNext = false;  // It stays until the player has done what it asks.
};

// Texts that are said one after the other. A lesson counts its own down from 422.
struct TutorialRuntime {
  int id = 0;
  std::vector<TextsPack> textData{};
};

// From content/tutorials/.
const std::vector<TutorialHook>& TutorialHooksOf(std::string_view scene);
std::vector<TutorialRuntime> TutorialRuntimesOf(std::string_view assetName);
