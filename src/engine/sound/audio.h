#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/sound/audio_device.h"

class MusicStream;
struct Mix_Chunk;

// Plays sounds by path ("audio/audio_000011"). Everything works without a sound device, and is heard once there is one.
class Audio {
 public:
  static Audio& Get();
  ~Audio();

  // One voice. Keeps what it was told also while there is no device: music goes on where it was, and a sound that has
  // just begun is heard. What loops is streamed from its file, other sounds are kept in memory.
  class Source {
   public:
    ~Source();
    void Play(std::string_view clip);
    // Over and over, from so many seconds after its beginning.
    void Loop(std::string_view clip, float volume, double from = 0);
    void Stop();
    void SetVolume(float volume);
    bool IsPlaying() const;

   private:
    friend class Audio;
    explicit Source(int channel);
    void Begin(std::string_view newClip, float newVolume, bool isLoop);
    void Start();

    const int channel;
    std::string clip;
    float volume = 1;
    bool loops = false;
    std::unique_ptr<MusicStream> music;  // Of what loops, if anybody can hear it.
    double startedAt = 0;
  };

  // Sounds are heard from now on: the program has a window.
  void Enable() { isEnabled = true; }
  std::unique_ptr<Source> NewSource();
  void SetPaused(bool paused);
  // Told every frame. While nobody listens, music waits where it is and other sounds are not played.
  void SetHeard(bool heard);
  // Maybe the one in use: then another is looked for.
  void OnDeviceRemoved() { device.Close(); }
  bool HasDevice() const { return device.IsOpen(); }

 private:
  Mix_Chunk* Effect(const std::string& clip);

  AudioDevice device;
  bool isEnabled = false;
  bool isHeard = true;
  std::vector<Source*> sources;  // By channel; none where one is free.
  std::map<std::string, Mix_Chunk*> effects;
};
