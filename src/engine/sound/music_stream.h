#pragma once

#include <vorbis/vorbisfile.h>

#include <filesystem>
#include <memory>

// A music file that plays over and over without a gap.
class MusicStream {
 public:
  // From so many seconds after its first bar, also beyond its end. None when the file cannot be read.
  static std::unique_ptr<MusicStream> Open(const std::filesystem::path& path, double from);
  ~MusicStream() { ov_clear(&file); }

  // On a channel of the mixer, until that is halted. Then it waits where it is.
  void PlayOn(int channel);

 private:
  MusicStream() = default;
  void Write(float* out, int frames);

  OggVorbis_File file{};
};
