#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/named_enum.h"

class TableRow;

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

// Texts that are said one after the other. A lesson numbers its own down from 422.
struct TutorialRuntime {
  int id = 0;
  std::vector<TextsPack> textData{};
};

// None for a row that cannot be used. A hook with half its triggers would start its lesson for the wrong player.
std::optional<TutorialHook> ReadTutorialHook(const TableRow& row);
std::optional<TutorialRuntime> ReadTutorialRuntime(const TableRow& row);

// From content/tutorials/.
const std::vector<TutorialHook>& TutorialHooksOf(std::string_view scene);
std::vector<TutorialRuntime> TutorialRuntimesOf(std::string_view assetName);
// For what only a lesson's script can judge of its rows.
void ComplainOfRuntimes(const std::string& assetName, std::string_view trouble);
