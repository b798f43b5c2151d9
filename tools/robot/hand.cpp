#include "robot/hand.h"

#include <cmath>
#include <sstream>
#include <stdexcept>

#include "core/texts/wx_localization.h"
#include "engine/system/app.h"
#include "engine/widgets/scroll_view.h"
#include "robot/sight.h"

namespace robot {

namespace {

constexpr float AnswerSeconds = 0.4f;  // A dialog has opened or closed by then.
constexpr float HoldSeconds = 0.7f;
constexpr float LookSeconds = 0.1f;  // Between two looks for what is still to come.
constexpr int DragFrames = 15;

std::optional<Vec2> AsPlace(std::string_view target) {
  std::istringstream words{std::string(target)};
  Vec2 place;
  char comma = 0;
  if (words >> place.x >> comma >> place.y && comma == ',' && words.eof()) return place;
  return {};
}

const char* TroubleWith(const std::optional<Control>& control) {
  if (!control) return "is not there";
  if (control->state == Control::State::Disabled) return "is disabled";
  return control->state == Control::State::Covered ? "is covered" : "is out of view";
}

// The message about one covers whatever is to be pressed.
void StopAtWrongTable() {
  if (!Sees(WxLocalization::GetValue("Generic/g_wrong_table_title"))) return;
  for (const std::string& text : Texts()) {
    if (text.find(".json") != std::string::npos) throw std::runtime_error("A table is wrong: " + text);
  }
}

[[noreturn]] void GiveUp(std::string_view target, const std::optional<Control>& control) {
  StopAtWrongTable();
  throw std::runtime_error("\"" + std::string(target) + "\" " + TroubleWith(control) + ". The screen offers:\n" +
                           ListControls());
}

void ScrollTo(const Node& node) {
  if (auto* view = node.GetInParents<ScrollView>(); view && !view->isLocked) view->ScrollToShow(node);
}

// The pointer goes away, so that nothing stays lit under it.
void LetGo(Vec2 place) {
  Input::Get().ReleaseAt(place);
  Input::Get().Leave();
  Wait(AnswerSeconds);
}

Vec2 DropPlace(std::string_view target) {
  if (const auto place = AsPlace(target)) return *place;
  const std::optional<Control> control = FindControl(target);
  if (!control) GiveUp(target, control);
  return control->place;
}

}  // namespace

void Wait(float seconds) {
  App& app = App::Get();
  for (long frames = std::lround(seconds / FrameSeconds); frames > 0 && !app.IsQuitting(); --frames) app.Step();
}

void WaitFor(std::string_view text, float atMostSeconds) {
  for (float waited = 0; !Sees(text); waited += LookSeconds) {
    if (waited >= atMostSeconds) {
      std::string trouble = "\"" + std::string(text) + "\" is not to be seen. The screen says:\n";
      for (const std::string& shown : Texts()) trouble += "  " + shown + "\n";
      throw std::runtime_error(trouble);
    }
    Wait(LookSeconds);
  }
}

Vec2 Reach(std::string_view target) {
  if (const auto place = AsPlace(target)) return *place;
  for (float waited = 0;; waited += LookSeconds) {
    const std::optional<Control> control = FindControl(target);
    if (control && control->state == Control::State::Ready) return control->place;
    if (waited >= PatienceSeconds) GiveUp(target, control);
    if (control && control->state == Control::State::OutOfView) ScrollTo(*control->node);
    Wait(LookSeconds);
  }
}

// Within one frame: what moves has no time to get away.
void Press(std::string_view target) {
  const Vec2 place = Reach(target);
  Input::Get().PressAt(place);
  LetGo(place);
}

void Press(Key key) {
  Input::Get().PressKey(key);
  Wait(AnswerSeconds);
}

void DoubleClick(std::string_view target) {
  constexpr float BetweenSeconds = 0.15f;
  const Vec2 place = Reach(target);
  Input::Get().ClickAt(place);
  Wait(BetweenSeconds);
  Input::Get().PressAt(place);
  LetGo(place);
}

void Hold(std::string_view target) {
  const Vec2 place = Reach(target);
  Input::Get().PressAt(place);
  Wait(HoldSeconds);
  LetGo(place);
}

void Drag(std::string_view from, std::string_view to) {
  const Vec2 start = Reach(from);
  Input::Get().PressAt(start);
  App::Get().Step();
  const Vec2 end = DropPlace(to);  // Only now: plates come forward when a card is taken.
  for (int frame = 0; frame <= DragFrames; ++frame) {
    Input::Get().MoveTo(Lerp(start, end, static_cast<float>(frame) / DragFrames));
    App::Get().Step();
  }
  LetGo(end);
}

}  // namespace robot
