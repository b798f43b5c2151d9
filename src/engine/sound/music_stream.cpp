#include "engine/sound/music_stream.h"

#include <SDL_mixer.h>
#include <vorbis/vorbisfile.h>

#include <cmath>
#include <memory>

namespace {

// The mixer can stream one piece of music only, but two overlap while one fades into the other. So the channel plays
// endless silence, and an effect on it writes the music over that.
class MusicStream {
 public:
  explicit MusicStream(const std::filesystem::path& path) : isOpen(ov_fopen(path.c_str(), &file) == 0) {}
  ~MusicStream() {
    if (isOpen) ov_clear(&file);
  }
  bool HasSound() { return isOpen && ov_pcm_total(&file, -1) > 0; }
  void GoTo(double seconds) { ov_time_seek(&file, std::fmod(seconds, ov_time_total(&file, -1))); }

  void Write(float* out, int frames) {
    while (frames > 0) {
      float** sides;
      const int count = int(ov_read_float(&file, &sides, frames, nullptr));
      if (count < 0 || (count == 0 && ov_pcm_seek(&file, 0) != 0)) return;  // Damaged: stays silent for a moment.
      if (count == 0) continue;  // Back at its beginning, with nothing read yet.
      const float* left = sides[0];
      const float* right = sides[ov_info(&file, -1)->channels - 1];
      for (int i = 0; i < count; ++i) {
        *out++ = left[i];
        *out++ = right[i];
      }
      frames -= count;
    }
  }

 private:
  OggVorbis_File file{};
  bool isOpen;
};

void WriteMusic(int, void* out, int length, void* stream) {
  static_cast<MusicStream*>(stream)->Write(static_cast<float*>(out), length / int(2 * sizeof(float)));
}

void EndMusic(int, void* stream) { delete static_cast<MusicStream*>(stream); }

}  // namespace

bool StreamMusic(const std::filesystem::path& file, int channel, double from) {
  auto stream = std::make_unique<MusicStream>(file);
  if (!stream->HasSound()) return false;
  if (from > 0) stream->GoTo(from);
  static float nothing[2 * 4096] = {};
  static Mix_Chunk* silence = Mix_QuickLoad_RAW(reinterpret_cast<Uint8*>(nothing), sizeof nothing);
  Mix_RegisterEffect(channel, WriteMusic, EndMusic, stream.release());
  Mix_PlayChannel(channel, silence, -1);
  return true;
}
