#include "engine/sound/audio_device.h"

#include <SDL.h>
#include <SDL_mixer.h>
#include <dlfcn.h>

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <thread>
#include <utility>

#include "engine/base/log.h"
#include "engine/system/clock.h"

namespace {

using namespace std::chrono_literals;

// An open device wakes the computer many times a second, so it is closed this long after the last sound.
constexpr double IdleSeconds = 5;

bool PlaysOnCard() { return SDL_GetCurrentAudioDriver() == std::string("alsa"); }

std::string OpenMixer() {
  // With its own driver for PipeWire, SDL 3 doesn't notice that the server has restarted.
  if (!SDL_GetHint(SDL_HINT_AUDIODRIVER)) SDL_SetHint(SDL_HINT_AUDIODRIVER, "pulseaudio,pipewire,alsa");
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return SDL_GetError();
  std::string fault = "there is no sound device.";
  // Asked first, since some drivers fill the terminal with complaints when one opens a device that is not there.
  if (SDL_GetNumAudioDevices(0) != 0) {
    // Floats leave room above full loudness. With shorter buffers the sound crackles beside other work.
    if (Mix_OpenAudioDevice(AudioDevice::SampleRate, AUDIO_F32SYS, 2, 2048, nullptr, 0) == 0) return {};
    fault = Mix_GetError();
  }
  SDL_QuitSubSystem(SDL_INIT_AUDIO);  // A server that comes later is only found from a new beginning.
  return fault;
}

std::string CloseMixer() {
  Mix_CloseAudio();
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
  return {};
}

// While a sound server restarts, SDL would take the card itself, and leave none to the server.
void StayWithServer() {
  if (!PlaysOnCard()) SDL_SetHint(SDL_HINT_AUDIODRIVER, SDL_GetCurrentAudioDriver());
}

// When a sound server or a card has come or gone. Each server writes its number when it starts; PipeWire's may change
// nothing else there.
std::filesystem::file_time_type LastChange() {
  const char* runtime = std::getenv("XDG_RUNTIME_DIR");
  std::error_code isMissing;
  return std::max(std::filesystem::last_write_time(std::string(runtime ? runtime : "") + "/pulse/pid", isMissing),
                  std::filesystem::last_write_time("/dev/snd", isMissing));
}

}  // namespace

#if !SDL_VERSION_ATLEAST(2, 32, 0)
// Called in place of PulseAudio's own. When a sound server ends just as SDL 2.26 has connected to it, SDL lets go of an
// answer that it never got, and PulseAudio would abort the game for that.
extern "C" void pa_operation_unref(void* answer) {
  static const auto letGo = reinterpret_cast<void (*)(void*)>(dlsym(RTLD_NEXT, "pa_operation_unref"));
  if (answer && letGo) letGo(answer);
}
#endif

void AudioDevice::Begin(State newState, std::string (*newWork)()) {
  std::packaged_task<std::string()> task(newWork);
  work = task.get_future();
  std::thread(std::move(task)).detach();
  state = newState;
}

bool AudioDevice::Follow(bool isNeeded) {
  const double now = Clock::Get().Monotonic();
  if (isNeeded) neededAt = now;
  if (state == State::Open && now >= nextLook) pause = 0;  // It has lasted.
  if (state == State::Open && now - neededAt > IdleSeconds) Close();
  if (state == State::Open && PlaysOnCard() && HasNews(now)) Close();  // A server that has come needs the card.
  if (state == State::Closed && isNeeded && MayLook(now)) Begin(State::Opening, OpenMixer);
  if (!work.valid() || work.wait_for(0s) != std::future_status::ready) return false;

  const std::string fault = work.get();
  const bool hasOpened = state == State::Opening && fault.empty();
  state = hasOpened ? State::Open : State::Closed;
  if (hasOpened) StayWithServer();
  if (!fault.empty()) LogWarningOnce("The game is silent: " + fault);
  if (wasLost) Close();
  return IsOpen();
}

void AudioDevice::Close() {
  wasLost = state == State::Opening;
  if (!IsOpen()) return;
  Mix_HaltChannel(-1);  // From now on nobody reads the music.
  Begin(State::Closing, CloseMixer);
}

// Without waiting for ever: the program may be started again.
bool AudioDevice::End() {
  Close();
  return !work.valid() || work.wait_for(1s) == std::future_status::ready;
}

bool AudioDevice::HasNews(double now) {
  if (now < nextGlance) return false;
  nextGlance = now + 1;
  const auto change = LastChange();
  return std::exchange(lastChange, change) != change;
}

// After each look in vain the next one comes later, since a driver may write a complaint each time; and so it does when
// a device ends as soon as it is open. But it comes at once when something has changed.
bool AudioDevice::MayLook(double now) {
  constexpr double LongestPause = 600;
  if (HasNews(now)) nextLook = pause = 0;
  if (now < nextLook) return false;
  pause = std::clamp(2 * pause, 1., LongestPause);
  nextLook = now + pause;
  return true;
}
