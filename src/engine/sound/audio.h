#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct Mix_Chunk;

// Plays sounds by path ("audio/audio_000011"). Without a sound device everything works and nothing is heard.
class Audio {
 public:
  static Audio& Get();
  ~Audio();

  // One voice. Keeps what it was told also while there is no device. What loops is streamed from its file, other
  // sounds are kept in memory.
  class Source {
   public:
    ~Source();
    void Play(std::string_view clip, float volume = 1);
    // Over and over, from so many seconds after its beginning.
    void Loop(std::string_view clip, float volume, double from = 0);
    void Stop();
    void SetVolume(float volume);
    bool IsPlaying() const;

   private:
    friend class Audio;
    explicit Source(int c) : channel(c) {}
    bool Begin(std::string_view newClip, float newVolume, bool isLoop);

    const int channel;
    std::string clip;
    float volume = 1;
    bool loops = false;
    double startedAt = 0;
  };

  // Sounds are heard from now on: the program has a window. The device is opened with the first of them.
  void Enable() { isEnabled = true; }
  std::unique_ptr<Source> NewSource();
  void SetMuted(bool muted);
  void SetPaused(bool paused);
  // While nobody listens, music waits where it is and other sounds are not played.
  void SetHeard(bool heard);
  bool Has(std::string_view clip) const;

 private:
  bool Open();
  Mix_Chunk* Effect(const std::string& clip);

  bool isEnabled = false;
  bool isOpen = false;
  bool isMuted = false;
  bool isHeard = true;
  std::vector<Source*> sources;  // By channel; none where one is free.
  std::map<std::string, Mix_Chunk*> effects;
};
