#include "tutorials/tutorial_data.h"

#include <algorithm>
#include <map>

#include "core/shell/scene_transition_controller.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "engine/base/map.h"
#include "engine/base/table.h"
#include "records/ids/scene_ids.h"

namespace {

template <class Row>
using ByName = std::map<std::string, std::vector<Row>, std::less<>>;

constexpr const char* OtherScenes = "others";

bool IsAtScene(int id) {
  return std::ranges::any_of(SceneId::IntPair(), [id](const auto& scene) {
    return scene.second == id && SceneTransitionController::IsAtScene(scene.first);
  });
}

// The end of the first lessons opens the introductions; each of those is shown until it has been seen.
bool LockAllows(TutorialShownLockId id) { return Player().IsShownLock(id) == (id == TutorialShownLockId::CoreDone); }

TutorialHook ReadHook(const TableRow& row) {
  TutorialHook hook{.assetName = row.Text("lesson"),
                    .showStory = row.Bool("showStory", false),
                    .uniqueInstance = row.Bool("uniqueInstance", false),
                    .disabled = row.Bool("disabled", false)};
  for (const TableRow& trigger : row.Rows("when")) {
    hook.triggerData.push_back(
        {trigger.Enum<TutorialTriggerType>("trigger"), trigger.Numbers("value", {.least = 0, .most = 1e9})});
  }
  return hook;
}

TutorialRuntime ReadRuntime(const TableRow& row) {
  TutorialRuntime runtime{.id = row.Int("id")};
  for (const std::string& term : row.Texts("texts")) {
    if (!WxLocalization::Has("Tutorial/" + term)) row.Complain("texts", "names \"" + term + "\", which is no text");
    runtime.textData.push_back({term});
  }
  if (runtime.textData.empty()) row.Refuse("texts", "is empty: the lesson would never go on");
  runtime.textData.back().noNext = row.Bool("noNext", false);
  return runtime;
}

template <class Row>
ByName<Row> ReadLists(const std::string& path, Row (*read)(const TableRow&)) {
  const Table table = ReadAsOneRow(path);
  ByName<Row> lists;
  for (const std::string& name : table[0].FieldNames()) {
    for (const TableRow& row : table[0].Rows(name)) lists[name].push_back(read(row));
  }
  return lists;
}

}  // namespace

bool TutorialTriggerData::Holds() const {
  using enum TutorialTriggerType;
  const PlayerRuntimeData& player = Player().Data();
  const int first = value.empty() ? 0 : static_cast<int>(value.front());
  switch (trigger) {
    case Index:
      return player.tutorialIndex == first;
    case ResourceFirstReach:
      return player.bossTicket >= first;
    case ShownLock:
      return LockAllows(static_cast<TutorialShownLockId>(first));
    case IndexAsLowAs:
      return player.tutorialIndex <= first;
    case AtScene:
      return IsAtScene(first);
    case AnyIndex:
      return std::ranges::any_of(value, [&](double index) { return static_cast<int>(index) == player.tutorialIndex; });
    case AnyScene:
      return std::ranges::any_of(value, [](double id) { return IsAtScene(static_cast<int>(id)); });
    case None:
    case FeatureFirstTouch:
      break;
  }
  return true;
}

bool TutorialHook::ConditionMet() const {
  return !disabled && std::ranges::all_of(triggerData, &TutorialTriggerData::Holds);
}

const std::vector<TutorialHook>& TutorialHooksOf(std::string_view scene) {
  static ByName<TutorialHook> hooks = ReadLists("tutorials/hooks.json", ReadHook);
  const auto found = hooks.find(scene);
  return found == hooks.end() ? hooks[OtherScenes] : found->second;
}

std::vector<TutorialRuntime> TutorialRuntimesOf(std::string_view assetName) {
  static const ByName<TutorialRuntime> runtimes = ReadLists("tutorials/runtimes.json", ReadRuntime);
  const auto found = runtimes.find(assetName);
  return found == runtimes.end() ? std::vector<TutorialRuntime>{} : found->second;
}
