#include "robot/fidget.h"

#include <deque>
#include <stdexcept>

#include "cards/rewards/gift_popup.h"
#include "core/dialogs/popup_queue.h"
#include "core/shell/scene_transition_controller.h"
#include "data/calendar.h"
#include "data/player.h"
#include "engine/base/format.h"
#include "engine/base/log.h"
#include "engine/base/random.h"
#include "engine/base/troubles.h"
#include "robot/belongings.h"
#include "robot/game.h"
#include "robot/hand.h"
#include "robot/pupil.h"
#include "robot/sight.h"
#include "scenes/all_scenes.h"
#include "tutorials/read_on_area.h"
#include "tutorials/tutorial_manager.h"

namespace robot {

namespace {

using namespace std::chrono_literals;

bool PressIfReady(std::string_view target) {
  if (!FindReadyControl(target)) return false;
  Press(target);
  return true;
}

// The real program makes its long-lived objects one by one there, with frames in between.
void PassGates() {
  FollowLessonsUntil([] { return SceneTransitionController::IsAtScene(SceneId::Title); }, 30);
}

// A lesson's shade and its text only read on. That leads nowhere when all has been read, and before that there is Next.
bool LeadsOn(const Control& control) {
  if (control.state != Control::State::Ready || control.node->Get<ReadOnArea>()) return false;
  const TutorialManager* lesson = TutorialManager::Instance();
  return !lesson || control.node != &*lesson->refTextBox;
}

// Shows that take the screen for themselves are shorter than this.
void ExpectAWayOn() {
  constexpr float LongestShow = 15, LookSeconds = 0.25f;
  for (float waited = 0; std::ranges::none_of(Controls(), LeadsOn); waited += LookSeconds) {
    if (waited > LongestShow) {
      std::string trouble = "Nothing can be pressed any more. The screen offers:\n" + ListControls() + "and says:\n";
      for (const std::string& text : Texts()) trouble += "  " + text + "\n";
      throw std::runtime_error(trouble);
    }
    Wait(LookSeconds);
  }
}

class Fidgeter {
 public:
  explicit Fidgeter(Game& played) : game(played) {
    SetLogListener([this](LogLevel level, const std::string& line) {
      // The player is told, and nothing is wrong.
      const bool isRefusal = line.ends_with("linked to an account already");
      if (level != LogLevel::Info && !isRefusal) warning = line;
    });
  }
  ~Fidgeter() { SetLogListener({}); }

  void Step();
  std::string LastSteps() const;
  std::string Summary() const;

 private:
  struct Whim {
    const char* name;
    int lots;
    void (Fidgeter::*follow)();
  };
  static const Whim Whims[];

  const Whim& DrawWhim();
  Vec2 Anywhere() { return {luck.Float(0, CanvasSize.x), luck.Float(0, CanvasSize.y)}; }
  Vec2 AnyControl();
  std::chrono::seconds AnySpan() { return luck.Pick(Spans); }
  void Moment() { Wait(luck.Percent(70) ? luck.Float(0.3f, 0.7f) : luck.Float(FrameSeconds, 0.3f)); }

  void Click() {
    Input::Get().ClickAt(AnyControl());
    Moment();
  }
  void ClickAnywhere() {
    Input::Get().ClickAt(Anywhere());
    Moment();
  }
  void ClickOften();
  void ClickTwoAtOnce();
  void RightClick() {
    Input::Get().RightClickAt(AnyControl());
    Moment();
  }
  void HoldOrDrag();
  void Escape() {
    Input::Get().PressKey(Key::Escape);
    Moment();
  }
  void Type();
  void Scroll();
  void Idle() { Wait(luck.Percent(90) ? luck.Float(1, 6) : luck.Float(20, 70)); }
  void GetGift();
  void LeaveDialogOpen();
  void MeetIntroductions();
  void Sleep() { game.Sleep(AnySpan()); }
  void PassMidnight();
  void SetClockBack() { game.MoveClock(-AnySpan()); }
  void Restart() { RestartAfter(AnySpan()); }
  void RestartAfter(std::chrono::seconds span);
  void CutPower();
  void ExpectToOwn(Belongings owned, DateTime day);
  void WalkHome();
  void Learn();

  static constexpr std::chrono::seconds Spans[] = {20s, 5min, 1h, 5h, 26h, 9 * 24h};

  Game& game;
  Random luck{static_cast<uint64_t>(Random::Game().Int(0, 1'000'000))};
  std::map<std::string, int> timesPressed, timesFollowed, stepsInScene;
  std::deque<std::string> lastSteps;
  std::string warning;
};

const Fidgeter::Whim Fidgeter::Whims[] = {
    {"click", 560, &Fidgeter::Click},
    {"click anywhere", 40, &Fidgeter::ClickAnywhere},
    {"double click", 90, &Fidgeter::ClickOften},
    {"two fingers", 30, &Fidgeter::ClickTwoAtOnce},
    {"right click", 10, &Fidgeter::RightClick},
    {"drag", 80, &Fidgeter::HoldOrDrag},
    {"escape", 50, &Fidgeter::Escape},
    {"type", 10, &Fidgeter::Type},
    {"wheel", 25, &Fidgeter::Scroll},
    {"wait", 50, &Fidgeter::Idle},
    {"gift", 8, &Fidgeter::GetGift},
    {"open dialog", 5, &Fidgeter::LeaveDialogOpen},
    {"introductions", 10, &Fidgeter::MeetIntroductions},
    {"sleep", 6, &Fidgeter::Sleep},
    {"midnight", 5, &Fidgeter::PassMidnight},
    {"clock back", 1, &Fidgeter::SetClockBack},
    {"restart", 3, &Fidgeter::Restart},
    {"power cut", 8, &Fidgeter::CutPower},
    {"way home", 14, &Fidgeter::WalkHome},
};

const Fidgeter::Whim& Fidgeter::DrawWhim() {
  // By chance alone he would hardly finish one.
  static constexpr Whim Learning{"learn", 0, &Fidgeter::Learn};
  if (HasLessons() && luck.Percent(60)) return Learning;
  int lots = 0;
  for (const Whim& whim : Whims) lots += whim.lots;
  const Whim* drawn = Whims;
  for (int lot = luck.Int(0, lots); lot >= drawn->lots; ++drawn) lot -= drawn->lots;
  return *drawn;
}

void Fidgeter::Step() {
  constexpr size_t StepsTold = 25;
  const Whim& whim = DrawWhim();
  const std::string& scene = SceneTransitionController::CurrentScene();
  ++timesFollowed[whim.name];
  ++stepsInScene[scene];
  lastSteps.push_back(scene + ": " + whim.name);
  if (lastSteps.size() > StepsTold) lastSteps.pop_front();
  (this->*whim.follow)();
  if (game.GetApp().IsQuitting()) Restart();
  ExpectAWayOn();
  if (!warning.empty()) throw std::runtime_error("The log says: " + warning);
}

// Of a few, the one that was pressed least: that leads into the far corners.
Vec2 Fidgeter::AnyControl() {
  std::vector<Control> controls = Controls();
  std::erase_if(controls, [](const Control& control) { return control.state != Control::State::Ready; });
  if (controls.empty()) return Anywhere();
  luck.Shuffle(controls);
  controls.resize(std::min<size_t>(controls.size(), luck.Int(1, 7)));
  const auto times = [this](const Control& control) -> int& {
    // All cards of a list count as one, as do all plates.
    std::string name = control.node->Name() == "button" ? control.names.front() : control.node->Name();
    std::erase_if(name, [](char letter) { return letter >= '0' && letter <= '9'; });
    return timesPressed[name];
  };
  const Control& chosen = *std::ranges::min_element(controls, {}, times);
  ++times(chosen);
  lastSteps.back() += " \"" + chosen.names.front() + "\"";
  return chosen.place;
}

void Fidgeter::ClickOften() {
  const Vec2 place = AnyControl();
  for (int clicks = luck.Int(2, 5); clicks > 0; --clicks) {
    Input::Get().ClickAt(place);
    Wait(luck.Float(0, 0.2f));
  }
  Moment();
}

// The first finger is still down when the screen changes below it.
void Fidgeter::ClickTwoAtOnce() {
  const Vec2 first = AnyControl(), second = AnyControl();
  Input::Get().PressAt(first);
  Input::Get().PressAt(second, 1);
  Input::Get().ReleaseAt(second, 1);
  Input::Get().Leave(1);
  Wait(luck.Float(0, 0.1f));
  Input::Get().ReleaseAt(first);
  Moment();
}

void Fidgeter::HoldOrDrag() {
  constexpr int Moves = 4;
  const Vec2 start = AnyControl();
  Input::Get().PressAt(start);
  Wait(luck.Percent(25) ? 0.8f : 0.05f);
  const Vec2 end = luck.Percent(15) ? start : luck.Percent(70) ? AnyControl() : Anywhere();
  for (int move = 1; move <= Moves; ++move) {
    Input::Get().MoveTo(Lerp(start, end, static_cast<float>(move) / Moves));
    Wait(FrameSeconds);
    if (luck.Percent(3)) Input::Get().PressKey(Key::Escape);
  }
  Input::Get().ReleaseAt(end);
  Moment();
}

void Fidgeter::Type() {
  constexpr Key Keys[] = {Key::Enter, Key::Space, Key::Tab, Key::Back, Key::Delete, Key::Left, Key::Right, Key::Home};
  constexpr const char* Texts[] = {"chef", " ", "{0} %s", "<color=red>", "\"'; --*|\\", "Zoë 日本語 🍕"};
  Input::Get().TypeText(luck.Pick(Texts));
  Input::Get().PressKey(luck.Pick(Keys));
  Moment();
}

void Fidgeter::Scroll() {
  Input::Get().MoveTo(AnyControl());
  Input::Get().TurnWheel(luck.Float(-12, 8));
  Moment();
}

// A popup at an awkward moment, and something to spend.
void Fidgeter::GetGift() {
  using enum RewardKind;
  constexpr Reward Gifts[] = {{Gem, 400}, {Idea, 2000}, {BossTicket, 5}, {Stone, 9000}, {BookEpic, 50}};
  if (GiftPopup* popup = GiftPopup::Instance()) popup->Do(luck.Pick(Gifts), "For nothing");
}

// It comes unasked, and nobody is there to answer it.
void Fidgeter::LeaveDialogOpen() {
  troubles::Add({Trouble::Kind::NotSaved, "For nothing"});
  Wait(luck.Float(5, 40));
}

// They all come with the next morning, after its reward and what the night has earned. He is in a hurry: between two
// popups the screen below takes clicks.
void Fidgeter::MeetIntroductions() {
  if (HasLessons()) return Learn();
  for (const auto& [lock, name] : EnumNames(TutorialShownLockId{})) {
    const auto id = static_cast<TutorialShownLockId>(lock);
    if (id != TutorialShownLockId::CoreDone) Player().SetTutorialShownLock(id, 0);
  }
  GetGift();
  RestartAfter(26h);
  for (int clicks = luck.Int(10, 40); clicks > 0 && !game.GetApp().IsQuitting(); --clicks) {
    Input::Get().ClickAt(AnyControl());
    Wait(luck.Float(FrameSeconds, 0.3f));
  }
}

void Fidgeter::PassMidnight() {
  game.MoveClock(std::chrono::floor<std::chrono::seconds>(Calendar::TimeUntilReset()) - luck.Int(0, 3) * 1s);
  Moment();
}

void Fidgeter::Learn() {
  for (int steps = luck.Int(1, 60); steps > 0 && !game.GetApp().IsQuitting(); --steps) TakeOneStep();
}

// The hub has so many controls that he would hardly ever leave it.
void Fidgeter::WalkHome() {
  if (HasLessons()) return Learn();  // There is no way but through them.
  constexpr const char* Doors[] = {"Continue", "Continue", "Continue", "Bosses", "Taps"};
  GoHome();
  PressIfReady(luck.Pick(Doors));
}

void Fidgeter::RestartAfter(std::chrono::seconds span) {
  game.GetApp().SetPaused(true);  // Closing begins so, and pays what is due.
  const Belongings owned = CurrentBelongings();
  const DateTime day = DateTime::Now().Midnight();
  game.Restart(FirstScene, span);
  ExpectToOwn(owned, day);
}

// Mostly a few frames after a press: in the middle of whatever that has begun.
void Fidgeter::CutPower() {
  Input::Get().ClickAt(AnyControl());
  Wait(luck.Percent(50) ? FrameSeconds * luck.Int(1, 4) : luck.Float(0.1f, 2));
  const Belongings owned = CurrentBelongings();
  const DateTime day = (DateTime::Now() - 2s).Midnight();  // The game looks at the calendar once a second.
  game.RestartAfterPowerCut(FirstScene);
  ExpectToOwn(owned, day);
}

void Fidgeter::ExpectToOwn(Belongings owned, DateTime day) {
  PassGates();
  Belongings now = CurrentBelongings();
  if (DateTime::Now().Midnight() != day) {
    for (Belongings* all : {&owned, &now})
      std::erase_if(*all, [](auto& one) { return one.first.starts_with("today"); });
  }
  if (const std::string lines = Differences(owned, now); !owned.empty() && !lines.empty()) {
    throw std::runtime_error("The next start finds the player changed:\n" + lines);
  }
  if (luck.Percent(85)) {
    Wait(1);
    PressIfReady("Generic/g_start");
  }
}

std::string Fidgeter::LastSteps() const {
  std::string lines;
  for (const std::string& step : lastSteps) lines += "  " + step + "\n";
  return lines;
}

std::string Fidgeter::Summary() const {
  std::string line;
  for (const auto* counts : {&timesFollowed, &stepsInScene}) {
    for (const auto& [name, count] : *counts) line += name + " " + std::to_string(count) + ", ";
  }
  return line + "different controls " + std::to_string(timesPressed.size());
}

}  // namespace

std::string Fidget(Game& game, int steps) {
  Fidgeter player(game);
  for (int step = 1; step <= steps; ++step) {
    try {
      player.Step();
    } catch (const std::exception& trouble) {
      throw std::runtime_error(
          Format("At step {0}. {1}\nThe last steps:\n{2}", step, std::string(trouble.what()), player.LastSteps()));
    }
  }
  return player.Summary();
}

void GoHome() {
  constexpr int MostSteps = 60;
  for (int step = 0; step < MostSteps; ++step) {
    FollowLessonsUntil([] { return App::Get().IsQuitting() || !HasLessons(); });
    if (App::Get().IsQuitting()) return;
    const bool isAtHub = SceneTransitionController::IsAtScene(SceneId::Deck);
    // Escape asks this when there is nothing left to close.
    if (isAtHub && Sees("Generic/g_quit_title") && !PopupQueue::IsShowing()) return Press(Key::Escape);
    const bool isAtTitle = SceneTransitionController::IsAtScene(SceneId::Title);
    if (isAtTitle && PressIfReady("Generic/g_start")) continue;
    if (!Sees("Battle/go_home_title") || !PressIfReady("Battle/go_home")) Press(Key::Escape);
  }
  throw std::runtime_error("Escape does not lead home. The screen offers:\n" + ListControls());
}

}  // namespace robot
