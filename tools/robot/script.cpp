/*
 * Turns a written script into actions on a running game. Play cuts it at semicolons, and PlayStep
 * cuts each piece at its first space into a name and its words, finds the name in Steps and calls
 * the function stored there. A step reports failure by throwing std::runtime_error, to which Play
 * adds the step's text. DescribeSteps prints the same table, so a new kind of step needs only a
 * new row. PowerCutsStep plays another step inside its own, which is why PlayStep is declared
 * before it.
 */
#include "robot/script.h"

#include <sys/resource.h>

#include <iostream>
#include <map>
#include <sstream>
#include <stdexcept>

#include "data/player.h"
#include "engine/base/read_number.h"
#include "meta/missions/daily_mission_controller.h"
#include "modes/ad_dog/ads_dawg.h"
#include "modes/ad_dog/ads_reward.h"
#include "modes/badges/boss_badge_controller.h"
#include "modes/endless/endless_gameplay.h"
#include "robot/fidget.h"
#include "robot/game.h"
#include "robot/hand.h"
#include "robot/power_cuts.h"
#include "robot/pupil.h"
#include "robot/sight.h"

namespace robot {

namespace {

using Text = const std::string&;

// The usage text of "await" names this as two minutes, so both change together.
constexpr float AwaitSeconds = 120;

// What stands before and after the first mark.
std::pair<std::string, std::string> Split(Text text, std::string_view mark) {
  const size_t at = text.find(mark);
  // Without the mark the whole text is the first part. Only the second part is trimmed: "Hub after
  // 3h", cut at "after ", gives "Hub " and "3h".
  if (at == std::string::npos) return {text, ""};
  return {text.substr(0, at), std::string(Trimmed(std::string_view(text).substr(at + mark.size())))};
}

float NumberIn(Text text) {
  const auto number = ReadNumber<float>(text);
  if (!number) throw std::runtime_error("\"" + text + "\" is no number");
  return *number;
}

// The last letter is the unit and the rest the number, which may be a fraction or negative: "1.5m"
// is 1.5 * 60 = 90 seconds, "-2d" is -2 * 86400 = -172800. The result is rounded to whole seconds.
std::chrono::seconds ReadSpan(Text text) {
  static const std::map<char, double> units = {{'s', 1}, {'m', 60}, {'h', 3600}, {'d', 86400}};
  if (text.empty() || !units.contains(text.back())) throw std::runtime_error("A span is written 90s, 5m, 3h or 2d");
  return std::chrono::seconds(std::llround(NumberIn(text.substr(0, text.size() - 1)) * units.at(text.back())));
}

// Names are matched exactly, capitals included. A single character stands for its own key; any
// other name throws, and so does an empty one.
Key KeyNamed(Text name) {
  static const std::map<std::string, Key> names = {
      {"Escape", Key::Escape},      {"Enter", Key::Enter}, {"Space", Key::Space},   {"Tab", Key::Tab},
      {"Back", Key::Back},          {"Left", Key::Left},   {"Right", Key::Right},   {"Up", Key::Up},
      {"Down", Key::Down},          {"Home", Key::Home},   {"Delete", Key::Delete}, {"End", Key::End},
      {"SelectAll", Key::SelectAll}};
  if (const auto found = names.find(name); found != names.end()) return found->second;
  if (name.size() == 1) return Key{name[0]};
  throw std::runtime_error("There is no key \"" + name + "\"");
}

void DragStep(Game&, Text words) {
  // Names with spaces need " to ": "hand card to plate 1" gives "hand card" and "plate 1". Without
  // it the first space divides, as in "Chef 300,200".
  const auto [from, to] = Split(words, words.find(" to ") == std::string::npos ? " " : " to ");
  Drag(from, to);
}

// Looks once and does not wait, so a text that comes a moment later goes unnoticed.
void ExpectNo(Game&, Text text) {
  if (Sees(text)) throw std::runtime_error("\"" + text + "\" is to be seen");
}

// Sets the lock back to 0, where SkipLessons sets it to 1.
void UnlearnStep(Game&, Text name) {
  const auto lock = FromName<TutorialShownLockId>(name);
  if (!lock) throw std::runtime_error("There is no introduction \"" + name + "\"");
  Player().SetTutorialShownLock(*lock, 0);
}

void MissionsStep(Game&, Text count) {
  const auto& missions = DailyMissionController::Instance()->DailyMissionRuntimes();
  const float wanted = NumberIn(count);
  // Checked before the cast, because a negative float has no defined value as size_t. A fraction
  // is cut off: 2.7 means two missions.
  if (wanted < 0 || wanted > static_cast<float>(missions.size()))
    throw std::runtime_error("The day has not so many missions");
  // The test comes before the decrement, so 3 handles the missions 2, 1 and 0, and 0 handles none
  // without the unsigned index wrapping round.
  for (auto i = static_cast<size_t>(wanted); i-- > 0;) {
    MissionRuntime& mission = *missions[i];
    mission.index = mission.valueIndexes.at(0);
    mission.OnIndexUpdated();
  }
}

// It comes by chance, and a script cannot wait for that.
void DogStep(Game&, Text offer) {
  auto* run = dynamic_cast<EndlessGameplay*>(GameplayPVE::Instance());
  if (!run) throw std::runtime_error("The dog only comes in the endless run");
  // Without words the dog itself comes out. With the name of an offer the dog is passed over, and
  // the offer is set up at the middle of the canvas.
  if (offer.empty()) return run->adsDawg->ComeOut();
  for (const auto& [type, name] : EnumNames(AdsRewardType{})) {
    if (name == offer) return run->adsReward->Init(static_cast<AdsRewardType>(type), CanvasSize * 0.5f);
  }
  throw std::runtime_error("The dog has no such offer");
}

void BadgesStep(Game&, Text) {
  BossBadgeController* badges = BossBadgeController::Instance();
  if (!badges) throw std::runtime_error("Badges are only worn in the endless run");
  // Goes by the enum, so a boss added there gets its badge here too.
  for (const auto& [value, name] : EnumNames(BossBadgeId{})) {
    const auto id = static_cast<BossBadgeId>(value);
    if (id != BossBadgeId::Undefined) badges->OnBossWaveCleared(id);
  }
}

void RestartStep(Game& game, Text words) {
  // The mark has no space before it, so that "after 3h" works without a scene. A scene in front of
  // it therefore keeps a space at its end, which is trimmed below.
  const auto [scene, later] = Split(words, "after ");
  game.Restart(scene.empty() ? SceneId::Title : Trimmed(scene), ReadSpan(later.empty() ? "0s" : later));
}

void List(Game&, Text) {
  std::cout << "Controls:\n" << ListControls() << "Texts:\n";
  for (Text text : Texts()) std::cout << "  " << text << "\n";
}

// Linux gives ru_maxrss in kilobytes, hence the division by 1024. It is a peak and does not fall
// when memory is freed.
void MemoryStep(Game&, Text name) {
  rusage usage{};
  getrusage(RUSAGE_SELF, &usage);
  std::cout << name << ": " << usage.ru_maxrss / 1024 << " MB" << std::endl;
}

void PlayStep(Game& game, Text line);

// A price without its goods, even for a frame, would be two changes.
void PowerCutsStep(Game& game, Text words) {
  // Only the first space divides: "2 press Buy" gives "2" and "press Buy", which PlayStep then
  // splits again.
  const auto [seconds, step] = Split(words, " ");
  const std::vector<Belongings> owned = OwnedAfterPowerCuts(game, [&, seconds = seconds, step = step] {
    PlayStep(game, step);
    Wait(NumberIn(seconds));
  });
  std::string changes;
  for (size_t i = 1; i < owned.size(); ++i)
    changes += "Change " + std::to_string(i) + "\n" + Differences(owned[i - 1], owned[i]);
  // Two entries are one change, from owned[0] to owned[1]. A single entry means that nothing
  // changed, which fails as well, with an empty list; three or more mean that some state lay in
  // between.
  if (owned.size() != 2) throw std::runtime_error("changes what he owns not once, but so:\n" + changes);
  std::cout << changes;
}

// `play` is a plain function pointer, so the lambdas in the table cannot capture anything and get
// all they need from the game and the words.
struct Step {
  std::string_view name, usage;
  void (*play)(Game&, Text words);
};

// Names are compared whole, so "expect" and "expect-no" do not clash, and the order of the rows
// matters only to DescribeSteps. "down", "move" and "release" are the parts of a drag, for scripts
// that do something in between.
constexpr Step Steps[] = {
    {"press", "TARGET", [](Game&, Text target) { Press(target); }},
    {"double-click", "TARGET", [](Game&, Text target) { DoubleClick(target); }},
    {"hold", "TARGET", [](Game&, Text target) { Hold(target); }},
    {"drag", "TARGET to TARGET", DragStep},
    {"key", "NAME", [](Game&, Text name) { Press(KeyNamed(name)); }},
    {"type", "TEXT", [](Game&, Text text) { Input::Get().TypeText(text); }},
    {"wheel", "LINES", [](Game&, Text lines) { Input::Get().TurnWheel(NumberIn(lines)); }},
    {"click", "TARGET: a press without the moment after it", [](Game&, Text at) { Input::Get().ClickAt(Reach(at)); }},
    {"down", "TARGET", [](Game&, Text at) { Input::Get().PressAt(Reach(at)); }},
    {"move", "TARGET", [](Game&, Text at) { Input::Get().MoveTo(Reach(at)); }},
    {"release", "TARGET", [](Game&, Text at) { Input::Get().ReleaseAt(Reach(at)); }},
    {"wait", "SECONDS", [](Game&, Text seconds) { Wait(NumberIn(seconds)); }},
    {"await", "TEXT: plays on until it shows, two minutes at most",
     [](Game&, Text text) { WaitFor(text, AwaitSeconds); }},
    {"expect", "TEXT: it shows now", [](Game&, Text text) { WaitFor(text, 0); }},
    {"expect-no", "TEXT", ExpectNo},
    {"clock", "SPAN: moves the wall clock by 90s, 5m, 3h, -2d",
     [](Game& game, Text span) { game.MoveClock(ReadSpan(span)); }},
    {"sleep", "SPAN: the computer sleeps", [](Game& game, Text span) { game.Sleep(ReadSpan(span)); }},
    {"restart", "[SCENE] [after SPAN]: on the same files; at the title, unless told", RestartStep},
    {"power-cut", "[SCENE]: a restart without time to save",
     [](Game& game, Text scene) { game.RestartAfterPowerCut(scene.empty() ? SceneId::Title : scene); }},
    {"power-cuts", "SECONDS STEP: cuts the power in every frame from there on; what he owns may change only once",
     PowerCutsStep},
    {"home", "(goes back to the hub with Escape)", [](Game&, Text) { GoHome(); }},
    {"fidget", "STEPS: so many at random, with restarts and power cuts; fails on what goes wrong",
     [](Game& game, Text steps) { std::cout << Fidget(game, static_cast<int>(NumberIn(steps))) << "\n"; }},
    {"dog", "[Gem|Brains|BossTicket]: the ad dog runs out now, or makes this offer", DogStep},
    {"badges", "(every boss leaves its badge now)", BadgesStep},
    {"missions", "COUNT: so many of the daily missions are done now", MissionsStep},
    {"draw-lessons", "FOLDER: follows the first lessons, and draws every step",
     [](Game&, Text folder) { DrawLessons(folder); }},
    {"learn", "TEXT: follows the lessons until it shows",
     [](Game&, Text text) { FollowLessonsUntil([&text] { return Sees(text); }); }},
    {"unlearn", "INTRODUCTION: BossChallengeIntro, for one, comes again after a restart", UnlearnStep},
    {"list", "(prints what can be pressed and read)", List},
    {"memory", "NAME: prints the most that the program has held so far", MemoryStep},
    {"shot", "FILE.png", [](Game& game, Text file) { game.GetApp().SavePicture(file); }},
};

// A step without words, such as "home", gets an empty text. The app advances once after each step,
// so the next one meets a screen that has had a frame to react.
void PlayStep(Game& game, Text line) {
  const auto [name, words] = Split(line, " ");
  const Step* step = std::ranges::find(Steps, std::string_view(name), &Step::name);
  if (step == std::end(Steps)) throw std::runtime_error("There is no such step. There are:\n" + DescribeSteps());
  step->play(game, words);
  game.GetApp().Step();
}

}  // namespace

// The first failure ends the script. A semicolon ends a step wherever it stands, so no step's text
// can contain one.
void Play(Game& game, const std::string& script) {
  std::istringstream steps(script);
  for (std::string step; std::getline(steps, step, ';');) {
    // Trimmed before the test for emptiness, so a semicolon at the end or a line break between
    // steps does no harm.
    step = std::string(Trimmed(step));
    try {
      if (!step.empty()) PlayStep(game, step);
    } catch (const std::runtime_error& trouble) {
      throw std::runtime_error(step + ": " + trouble.what());
    }
  }
}

std::string DescribeSteps() {
  std::string lines;
  for (const Step& step : Steps) lines += "  " + std::string(step.name) + " " + std::string(step.usage) + "\n";
  return lines;
}

}  // namespace robot
