#pragma once

#include <filesystem>
#include <future>
#include <string>

// What the mixer plays on, open only while there is something to hear. A sound server can be late, end or hang, and
// whoever opens or closes a device has to wait for it, maybe for ever. So that is done on a thread beside the game, one
// for each time, while the game goes on without sound. The mixer belongs to that thread then, and otherwise to the
// game.
class AudioDevice {
 public:
  static constexpr int SampleRate = 44100;

  bool IsOpen() const { return state == State::Open; }
  // Told every frame. True when it has just been opened.
  bool Follow(bool isNeeded);
  void Close();
  // The program ends. False when a thread still waits for the sound server, and may use the mixer.
  bool End();

 private:
  enum class State { Closed, Opening, Open, Closing };
  void Begin(State newState, std::string (*work)());
  bool HasNews(double now);  // Whether a server or a card has come or gone since it was last asked.
  bool MayLook(double now);

  State state = State::Closed;
  std::future<std::string> work;  // While opening or closing. Answers what is wrong, if anything.
  bool wasLost = false;           // While it was being opened.
  double neededAt = 0;

  double nextGlance = 0;
  double nextLook = 0;
  double pause = 0;  // Between the last look and the next.
  std::filesystem::file_time_type lastChange;
};
