#include "engine/sound/music_stream.h"

#include <SDL_mixer.h>

#include <cmath>

std::unique_ptr<MusicStream> MusicStream::Open(const std::filesystem::path& path, double from) {
  std::unique_ptr<MusicStream> stream(new MusicStream);
  OggVorbis_File& file = stream->file;
  if (ov_fopen(path.c_str(), &file) != 0 || ov_pcm_total(&file, -1) <= 0) return nullptr;
  if (from > 0) ov_time_seek(&file, std::fmod(from, ov_time_total(&file, -1)));
  return stream;
}

// The mixer can stream one piece of music only, but two overlap while one fades into the other. So the channel plays
// endless silence, and an effect on it writes the music over that.
void MusicStream::PlayOn(int channel) {
  static float nothing[2 * 4096] = {};
  static Mix_Chunk* silence = Mix_QuickLoad_RAW(reinterpret_cast<Uint8*>(nothing), sizeof nothing);
  const auto write = [](int, void* out, int length, void* stream) {
    static_cast<MusicStream*>(stream)->Write(static_cast<float*>(out), length / int(2 * sizeof(float)));
  };
  Mix_RegisterEffect(channel, write, nullptr, this);
  Mix_PlayChannel(channel, silence, -1);
}

void MusicStream::Write(float* out, int frames) {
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
