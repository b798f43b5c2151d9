#include "engine/system/app.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <csignal>
#include <cstdlib>
#include <stdexcept>
#include <utility>

#include "engine/base/log.h"
#include "engine/base/troubles.h"
#include "engine/draw/screen.h"
#include "engine/input/window_input.h"
#include "engine/sound/audio.h"
#include "engine/system/clock.h"
#include "engine/system/device.h"
#include "engine/system/preferences.h"

namespace {

constexpr double LongestFrame = 0.1;
// Few and long frames cost little.
constexpr double UnseenFrame = 0.095;
// No desktop lets a hidden window wait longer.
constexpr double LongestWait = 1.1;
// No frame takes this long unless the computer slept, or the program was stopped.
constexpr double ShortestSleep = 10;

App* current = nullptr;
volatile std::sig_atomic_t wasToldToEnd = 0;

void OnSignal(int) { wasToldToEnd = 1; }
// One that was ignored when the program began stays so: nohup counts on it.
void HandleSignals(void (*handler)(int)) {
  for (const int signal : {SIGTERM, SIGINT, SIGHUP}) {
    if (std::signal(signal, handler) == SIG_IGN) std::signal(signal, SIG_IGN);
  }
}

Clock StoppedNow() {
  Clock clock = Clock::Get();
  clock.StopAt(clock.Wall());
  return clock;
}

}  // namespace

App& App::Get() {
  if (!current) std::abort();  // Asked before the program runs.
  return *current;
}

App::App(const Settings& s) : settings(s) {
  current = this;
  troubles::Forget();
  if (settings.hasWindow && settings.usesDataFolder && settings.preferences.empty()) {
    if (!device::ClaimDataFolder()) throw std::runtime_error("It is already running.");
    settings.preferences = device::DataFolder() / "preferences.txt";
  }
  if (!settings.preferences.empty()) Preferences::Get().Open(settings.preferences);
  if (settings.hasWindow) {
    Audio::Get().Enable();
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    screen = std::make_unique<Screen>(settings.title, true);
    if (settings.showsSteps) OpenWindow();
  } else if (!Clock::Get().IsStopped()) {
    Clock::Get().StopAt(Clock::Get().Wall());
  }
}

App::~App() {
  current = nullptr;
  if (settings.hasWindow) HandleSignals(SIG_DFL);  // A message may follow, and nobody else would end it.
}

void App::OpenWindow() {
  screen->Open();
  // Not before: on a hidden workspace a window waits to be seen. Until then there is nothing to save.
  HandleSignals(OnSignal);
}

DesktopWindow* App::OwnWindow() const { return screen ? screen->window.get() : nullptr; }

bool App::IsSeen() const { return !OwnWindow() || OwnWindow()->IsSeen(); }

void App::SetPaused(bool paused) {
  if (paused == isPaused) return;
  isPaused = paused;
  world.NotifyPaused(paused);
  Audio::Get().SetPaused(paused);
  Preferences::Get().Flush();
}

void App::WakeFromSleep(const Clock& fellAsleep) {
  const Clock now = std::exchange(Clock::Get(), fellAsleep);
  SetPaused(true);
  Clock::Get() = now;
  SetPaused(false);
  waited = 0;
  if (OwnWindow()) screen->Reload();
}

void App::Step(float seconds) {
  if (!settings.showsSteps) return Advance(seconds);
  const double began = Clock::Uptime();
  HandleEvents(nullptr);
  Advance(seconds);
  ShowFrame(began);
}

void App::Advance(float seconds) {
  seconds = std::min(seconds, static_cast<float>(LongestFrame));
  if (Clock::Get().IsStopped()) Clock::Get().Advance(seconds);
  if (isPaused) return;
  input.Dispatch();
  world.Frame(seconds);
  minute += seconds;
  if (minute >= 60) {
    minute = 0;
    MinutePassed.Raise();
  }
  scenes.Proceed();
  world.Layout();
  Preferences::Get().Proceed();
  RaiseLoggedLines();
}

bool App::Run() {
  OpenWindow();
  OwnWindow()->x11Ended = [] {
    if (current) current->End();  // None once the game is saved and being taken apart.
  };
  WindowInput pointer([this](Vec2 share) { return screen->ToCanvas(share); });
  Clock last = StoppedNow();
  double lastUptime = Clock::Uptime();
  while (!isQuitting) {
    const double uptime = Clock::Uptime();
    if (uptime - std::exchange(lastUptime, uptime) >= ShortestSleep) WakeFromSleep(last);
    const double before = std::exchange(last, StoppedNow()).Monotonic();
    HandleEvents(&pointer);
    CatchUp(last.Monotonic() - before);
    ShowFrame(uptime);
  }
  return End();
}

// After a stall the game goes on where it was, instead of leaping ahead. But waiting is no stall.
void App::CatchUp(double seconds) {
  waited = std::min(waited, LongestWait);
  double left = waited + std::min(seconds - waited, LongestFrame);
  for (; left > LongestFrame; left -= LongestFrame) Advance(LongestFrame);
  Advance(static_cast<float>(left));
}

bool App::WasToldToEnd() { return wasToldToEnd; }

void App::CloseWindow() {
  if (!mayCloseWindow || mayCloseWindow()) Quit();
}

void App::ShowFrame(double began) {
  const bool isSeen = IsSeen();
  Audio::Get().SetHeard(isSeen);
  device::KeepScreenAwake(isSeen && keepsScreenAwake);
  waited = isSeen && !isQuitting ? screen->DrawFrame() : 0;
  // Drawing waits for the monitor, but not everywhere, and not when nothing has changed.
  const double left = began + (isSeen ? screen->ShortestFrame(frameRate) : UnseenFrame) - Clock::Uptime();
  if (left <= 0) return;
  SDL_Delay(static_cast<Uint32>(std::lround(left * 1000)));
  waited += left;
}

void App::HandleEvents(WindowInput* pointer) {
  if (wasToldToEnd) Quit();
  for (SDL_Event event; SDL_PollEvent(&event);) {
    if (pointer) pointer->Take(event);
    if (event.type == SDL_QUIT) Quit();  // The desktop has ended: nobody is left to answer a question.
    if (event.type == SDL_KEYDOWN && event.key.keysym.sym == SDLK_F11 && !event.key.repeat) {
      screen->window->ToggleFullScreen();
    }
    if (event.type == SDL_AUDIODEVICEREMOVED && !event.adevice.iscapture) Audio::Get().OnDeviceRemoved();
    if (event.type != SDL_WINDOWEVENT) continue;
    screen->Refresh();
    if (event.window.event == SDL_WINDOWEVENT_CLOSE) CloseWindow();
  }
}

bool App::End() {
  SetPaused(true);
  world.NotifyQuitting();
  return Preferences::Get().Flush();
}

void App::SavePicture(const std::filesystem::path& file, Vec2 pixels) {
  if (!screen) {
    screen = std::make_unique<Screen>(settings.title, false);
    screen->Open();
  }
  screen->Save(file, pixels);
}
