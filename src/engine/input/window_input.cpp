#include "engine/input/window_input.h"

#include <SDL.h>

#include <algorithm>
#include <memory>
#include <string>

#include "engine/input/input.h"

namespace {

Vec2 ShareOfWindow(Uint32 window, int x, int y) {
  int width = 1, height = 1;
  if (SDL_Window* found = SDL_GetWindowFromID(window)) SDL_GetWindowSize(found, &width, &height);
  return {static_cast<float>(x) / static_cast<float>(width), static_cast<float>(y) / static_cast<float>(height)};
}

bool IsWithCtrl(const SDL_Keysym& pressed, SDL_Keycode letter) {
  return pressed.sym == letter && (pressed.mod & KMOD_CTRL) != 0;
}

std::string Clipboard() {
  const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), SDL_free);
  return text ? text.get() : "";
}

Key KeyOf(const SDL_Keysym& pressed) {
  const SDL_Keycode code = pressed.sym;
  if (IsWithCtrl(pressed, SDLK_a)) return Key::SelectAll;
  switch (code) {
    case SDLK_LEFT:
      return Key::Left;
    case SDLK_RIGHT:
      return Key::Right;
    case SDLK_UP:
      return Key::Up;
    case SDLK_DOWN:
      return Key::Down;
    case SDLK_HOME:
      return Key::Home;
    case SDLK_END:
      return Key::End;
    case SDLK_F11:
      return Key::F11;
    case SDLK_KP_ENTER:
      return Key::Enter;
    case SDLK_AC_BACK:
      return Key::Escape;
    default:
      return Key{code < 128 ? code : 0};  // The rest are characters, as with us.
  }
}

}  // namespace

void WindowInput::Take(const SDL_Event& event) {
  Input& input = Input::Get();
  switch (event.type) {
    case SDL_MOUSEMOTION:
      if (event.motion.which == SDL_TOUCH_MOUSEID) return;  // Real touches come by themselves.
      input.MoveTo(toCanvas(ShareOfWindow(event.motion.windowID, event.motion.x, event.motion.y)));
      break;
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
      TakeButton(event);
      break;
    case SDL_MOUSEWHEEL:
      input.TurnWheel(event.wheel.preciseY);
      break;
    case SDL_WINDOWEVENT:
      if (event.window.event == SDL_WINDOWEVENT_LEAVE) input.Leave();
      if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) FocusChanged.Raise(true);
      if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) {
        input.CancelPresses();
        FocusChanged.Raise(false);
      }
      break;
    case SDL_FINGERMOTION:
    case SDL_FINGERDOWN:
    case SDL_FINGERUP:
      TakeTouch(event);
      break;
    case SDL_KEYDOWN:
      if (IsWithCtrl(event.key.keysym, SDLK_v)) return input.TypeText(Clipboard());
      input.PressKey(KeyOf(event.key.keysym), event.key.repeat != 0);
      break;
    case SDL_TEXTINPUT:
      input.TypeText(event.text.text);
      break;
    default:
      break;
  }
}

void WindowInput::TakeButton(const SDL_Event& event) {
  if (event.button.which == SDL_TOUCH_MOUSEID) return;
  const bool isDown = event.type == SDL_MOUSEBUTTONDOWN;
  const Vec2 place = toCanvas(ShareOfWindow(event.button.windowID, event.button.x, event.button.y));
  if (event.button.button == SDL_BUTTON_RIGHT && isDown) Input::Get().RightClickAt(place);
  if (event.button.button != SDL_BUTTON_LEFT) return;
  SDL_CaptureMouse(isDown ? SDL_TRUE : SDL_FALSE);  // The release may happen outside of the window.
  if (isDown) {
    Input::Get().PressAt(place);
  } else {
    Input::Get().ReleaseAt(place);
  }
}

void WindowInput::TakeTouch(const SDL_Event& event) {
  Input& input = Input::Get();
  const Vec2 place = toCanvas({event.tfinger.x, event.tfinger.y});
  const int finger = FingerOf(event);
  if (event.type == SDL_FINGERMOTION) return input.MoveTo(place, finger);
  if (event.type == SDL_FINGERDOWN) return input.PressAt(place, finger);
  input.ReleaseAt(place, finger);
  input.Leave(finger);
  touches.erase(event.tfinger.fingerId);
}

// The lowest number that no other finger has.
int WindowInput::FingerOf(const SDL_Event& event) {
  const auto known = touches.find(event.tfinger.fingerId);
  if (known != touches.end()) return known->second;
  int number = 0;
  const auto isTaken = [&](const auto& touch) { return touch.second == number; };
  while (std::any_of(touches.begin(), touches.end(), isTaken)) ++number;
  return touches[event.tfinger.fingerId] = number;
}
