#pragma once

#include <memory>
#include <string>
#include <string_view>

// Plays sounds by path ("audio/audio_000011"). Without a sound device everything works and nothing is heard.
class Audio {
 public:
  static Audio& Get();

  // One voice. Keeps what it was told also while there is no device.
  class Source {
   public:
    ~Source();
    void Play(std::string_view clip, float volume = 1, bool loops = false);
    void Stop();
    void SetVolume(float volume);
    float Volume() const { return volume; }
    bool IsPlaying() const;

   private:
    friend class Audio;
    std::string clip;
    float volume = 1;
    bool loops = false;
    int channel = -1;
    double endsAt = 0;
  };

  std::unique_ptr<Source> NewSource();
  void SetMuted(bool muted);
  void SetPaused(bool paused);
  bool Has(std::string_view clip) const;
};
