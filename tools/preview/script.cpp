/*
 * Plays a written list of steps as input to a running app. Play cuts the script at semicolons,
 * PlayStep reads the first word and lets it decide how the rest is read, and the app then advances
 * by a frame. Dragging and waiting advance it by more frames themselves. A step that cannot be
 * understood throws, after those before it have been played.
 */
#include "script.h"

#include <cmath>
#include <map>
#include <sstream>
#include <stdexcept>

#include "engine/input/input.h"
#include "engine/system/app.h"

namespace {

constexpr int DragFrames = 15;

Vec2 ReadPlace(std::istream& words) {
  Vec2 place;
  char comma = 0;
  // Blanks around the comma are skipped by the stream. "640.360" fails, because it is read as one
  // number and no comma follows.
  if (!(words >> place.x >> comma >> place.y) || comma != ',') throw std::runtime_error("a place is written 640,360");
  return place;
}

Key KeyNamed(const std::string& name) {
  static const std::map<std::string, Key> names = {
      {"Escape", Key::Escape}, {"Enter", Key::Enter}, {"Space", Key::Space},   {"Tab", Key::Tab},
      {"Back", Key::Back},     {"Left", Key::Left},   {"Right", Key::Right},   {"Up", Key::Up},
      {"Down", Key::Down},     {"Home", Key::Home},   {"Delete", Key::Delete}, {"End", Key::End}};
  if (const auto found = names.find(name); found != names.end()) return found->second;
  // Any single character stands for its own key, just as it is written.
  if (name.size() == 1) return Key{name[0]};
  throw std::runtime_error("there is no key \"" + name + "\"");
}

// Moves in sixteen frames, from frame 0 at the start to frame 15 at the end. A drag from x 100 to
// 400 advances 20 units a frame, so the game sees a path and not a jump.
void Drag(App& app, Vec2 from, Vec2 to) {
  Input& input = Input::Get();
  input.PressAt(from);
  for (int frame = 0; frame <= DragFrames; ++frame) {
    input.MoveTo(Lerp(from, to, static_cast<float>(frame) / DragFrames));
    app.Step();
  }
  input.ReleaseAt(to);
}

void PlayStep(App& app, const std::string& what, std::istream& words) {
  Input& input = Input::Get();
  if (what == "click") {
    input.ClickAt(ReadPlace(words));
  } else if (what == "press") {
    input.PressAt(ReadPlace(words));
  } else if (what == "move") {
    input.MoveTo(ReadPlace(words));
  } else if (what == "release") {
    input.ReleaseAt(ReadPlace(words));
  } else if (what == "drag") {
    // Read in a statement of its own: two reads among the arguments of one call could happen in
    // either order and swap the ends.
    const Vec2 from = ReadPlace(words);
    Drag(app, from, ReadPlace(words));
  } else if (what == "wheel") {
    float lines = 0;
    words >> lines;
    input.TurnWheel(lines);
  } else if (what == "wait") {
    float seconds = 0;
    words >> seconds;
    Wait(app, seconds);
  } else if (what == "key") {
    std::string name;
    words >> name;
    input.PressKey(KeyNamed(name));
  } else if (what == "type" || what == "shot") {
    std::string text;
    // Takes the rest of the step with its inner blanks. A semicolon cannot be part of it, since
    // Play has already cut there.
    std::getline(words >> std::ws, text);
    if (what == "type") return input.TypeText(text);
    app.SavePicture(text);
  } else {
    throw std::runtime_error("there is no step \"" + what + "\"");
  }
}

}  // namespace

void Wait(App& app, float seconds) {
  // Rounds to whole frames: half a second is 30. Zero or less runs none, and a quitting app ends
  // the wait early.
  for (long frames = std::lround(seconds / FrameSeconds); frames > 0 && !app.IsQuitting(); --frames) {
    app.Step();
  }
}

void Play(App& app, const std::string& script) {
  std::istringstream steps(script);
  for (std::string step; std::getline(steps, step, ';');) {
    std::istringstream words(step);
    std::string what;
    // Skips empty steps, so a semicolon at the end does no harm.
    if (!(words >> what)) continue;
    PlayStep(app, what, words);
    app.Step();
  }
}
