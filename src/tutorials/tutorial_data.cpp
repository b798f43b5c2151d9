/*
 * Reads the lessons' hooks and texts from two tables and judges whether a hook's triggers hold.
 * Each table is read when first asked for and then kept. ReadLists walks either table and leaves
 * out the rows its reader refuses, so that Holds can work on values that CanMean has already
 * checked.
 */
#include "tutorials/tutorial_data.h"

#include <algorithm>
#include <map>

#include "core/shell/scene_transition_controller.h"
#include "core/texts/text_names.h"
#include "core/texts/text_sections.h"
#include "data/player.h"
#include "engine/base/format.h"
#include "engine/base/map.h"
#include "engine/tables/table.h"
#include "records/ids/scene_ids.h"
#include "tutorials/scripts/scripts.h"

namespace {

// The transparent std::less<> lets a string_view be looked up without building a string.
template <class Row>
using ByName = std::map<std::string, std::vector<Row>, std::less<>>;

constexpr const char* OtherScenes = "others";
constexpr const char* RuntimesFile = "tutorials/runtimes.json";

// Compares by number, while the controller knows scenes by name; a number that belongs to no scene
// is simply not the current one.
bool IsAtScene(int id) {
  return std::ranges::any_of(SceneId::IntPair(), [id](const auto& scene) {
    return scene.second == id && SceneTransitionController::IsAtScene(scene.first);
  });
}

// The end of the first lessons opens the introductions; each of those is shown until it has been seen.
bool LockAllows(TutorialShownLockId id) { return Player().IsShownLock(id) == (id == TutorialShownLockId::CoreDone); }

bool IsSceneId(double id) {
  return std::ranges::any_of(SceneId::IntPair(), [id](const auto& scene) { return scene.second == id; });
}

bool CanMean(TutorialTriggerType trigger, double value) {
  using enum TutorialTriggerType;
  // Holds casts these values to int, and a double beyond its range has no defined result there.
  if (value < 0 || value > std::numeric_limits<int>::max()) return false;
  if (trigger == AtScene || trigger == AnyScene) return IsSceneId(value);
  const auto isThatLock = [value](const auto& lock) { return lock.first == value; };
  return trigger != ShownLock || std::ranges::any_of(EnumNames(TutorialShownLockId{}), isThatLock);
}

std::optional<TutorialTriggerData> ReadTrigger(const TableRow& row) {
  using enum TutorialTriggerType;
  const auto trigger = row.Enum<TutorialTriggerType>("trigger");
  // The value's name must give back the row's own text. A misspelt trigger therefore cannot slip
  // through as whatever value Enum returned for it.
  if (ToName(trigger) != row.Text("trigger", "")) return std::nullopt;
  if (trigger == None || trigger == FeatureFirstTouch) return TutorialTriggerData{trigger};
  const std::vector<double> values = row.Numbers("value");
  const auto isSound = [trigger](double value) { return CanMean(trigger, value); };
  // The test for an empty list is needed, because all_of is true of no values at all.
  if (!values.empty() && std::ranges::all_of(values, isSound)) return TutorialTriggerData{trigger, values};
  row.Complain("value", "holds nothing that this trigger can ask for");
  return std::nullopt;
}

KnownNames LessonNames() { return {"lesson", IsLesson}; }

KnownNames SceneNames() {
  return {"scene", [](const std::string& name) {
            return name == OtherScenes ||
                   std::ranges::any_of(SceneId::IntPair(), [&name](const auto& scene) { return scene.first == name; });
          }};
}

// The file counts as a single row: its fields are the names, and each field holds the rows of one
// list.
template <class Row>
ByName<Row> ReadLists(const std::string& path, const KnownNames& names, std::optional<Row> (*read)(const TableRow&)) {
  const Table table = ReadAsOneRow(path);
  const TableRow& file = table[0];
  ByName<Row> lists;
  for (const std::string& name : file.FieldNames()) {
    names.Check(file, name, name);
    for (const TableRow& row : file.Rows(name)) {
      // A name gets its entry with its first sound row. If none is sound it is missing from the
      // map, just as if the file had not listed it.
      if (std::optional<Row> sound = read(row)) lists[name].push_back(std::move(*sound));
    }
  }
  return lists;
}

}  // namespace

std::optional<TutorialHook> ReadTutorialHook(const TableRow& row) {
  TutorialHook hook{.assetName = LessonNames().Read(row, "lesson"),
                    .showStory = row.Bool("showStory", false),
                    .uniqueInstance = row.Bool("uniqueInstance", false),
                    .disabled = row.Bool("disabled", false)};
  for (const TableRow& when : row.Rows("when")) {
    const std::optional<TutorialTriggerData> trigger = ReadTrigger(when);
    // One unusable trigger drops the whole hook.
    if (!trigger) return std::nullopt;
    hook.triggerData.push_back(*trigger);
  }
  if (hook.triggerData.empty()) row.Complain("when", "needs a trigger; \"None\" always holds");
  if (hook.triggerData.empty() || !IsLesson(hook.assetName)) return std::nullopt;
  return hook;
}

std::optional<TutorialRuntime> ReadTutorialRuntime(const TableRow& row) {
  TutorialRuntime runtime{.id = row.Int("id")};
  for (const std::string& term : TextNames(WxLocalization::Tutorial).ReadList(row, "texts")) {
    runtime.textData.push_back({term});
  }
  // Has to come before back(), which is undefined on an empty list.
  if (runtime.textData.empty()) {
    row.Complain("texts", "is empty, leaving out the row");
    return std::nullopt;
  }
  // Marks the last text only: of three texts, the first two can be clicked on and the third stays
  // until its request is met.
  runtime.textData.back().noNext = row.Bool("noNext", false);
  return runtime;
}

bool TutorialTriggerData::Holds() const {
  using enum TutorialTriggerType;
  const PlayerRuntimeData& player = Player().Data();
  // Triggers with a single meaning look at the first value and ignore further ones; AnyIndex and
  // AnyScene go through the whole list.
  const int first = value.empty() ? 0 : static_cast<int>(value.front());
  switch (trigger) {
    case Index:
      return player.tutorialIndex == first;
    case ResourceFirstReach:
      // The resource in question is the boss ticket.
      return player.bossTicket >= first;
    case ShownLock:
      return LockAllows(static_cast<TutorialShownLockId>(first));
    case IndexAsLowAs:
      // As progress counts down, this means "at least this far": 1418 holds for 1418 and 1417, but
      // not for 1419.
      return player.tutorialIndex <= first;
    case AtScene:
      return IsAtScene(first);
    case AnyIndex:
      return std::ranges::any_of(value, [&](double index) { return static_cast<int>(index) == player.tutorialIndex; });
    case AnyScene:
      return std::ranges::any_of(value, [](double id) { return IsAtScene(static_cast<int>(id)); });
    // These ask nothing of the player or the scene, so they hold.
    case None:
    case FeatureFirstTouch:
      break;
  }
  return true;
}

bool TutorialHook::ConditionMet() const {
  // A hook without triggers would pass here; ReadTutorialHook refuses such rows.
  return !disabled && std::ranges::all_of(triggerData, &TutorialTriggerData::Holds);
}

const std::vector<TutorialHook>& TutorialHooksOf(std::string_view scene) {
  // Not const, because the lookup of "others" below may have to add an empty list. References into
  // a std::map stay valid when it does.
  static ByName<TutorialHook> hooks = ReadLists("tutorials/hooks.json", SceneNames(), ReadTutorialHook);
  const auto found = hooks.find(scene);
  // A scene with hooks of its own gets those alone; the ones under "others" are not added to them.
  return found == hooks.end() ? hooks[OtherScenes] : found->second;
}

// Returns a copy, so a lesson can change its texts without touching the table.
std::vector<TutorialRuntime> TutorialRuntimesOf(std::string_view assetName) {
  static const ByName<TutorialRuntime> runtimes = ReadLists(RuntimesFile, LessonNames(), ReadTutorialRuntime);
  const auto found = runtimes.find(assetName);
  return found == runtimes.end() ? std::vector<TutorialRuntime>{} : found->second;
}

void ComplainOfRuntimes(const std::string& assetName, std::string_view trouble) {
  ComplainOfTableOnce(Format("{0}: \"{1}\" {2}", RuntimesFile, assetName, trouble));
}
