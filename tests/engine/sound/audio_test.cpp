#include "engine/sound/audio.h"

#include <SDL_version.h>
#include <dlfcn.h>
#include <fcntl.h>
#include <gtest/gtest.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

#include <fstream>

#include "engine/system/clock.h"
#include "support/sound_device.h"
#include "support/stored_player.h"

namespace fs = std::filesystem;

namespace {

class AudioTest : public StoredPlayer {
 protected:
  std::string NewSound(const std::string& name, const std::string& effects) {
    const std::string sound = folder / name;
    EXPECT_EQ(std::system(("sox -n -r 44100 -c 2 " + sound + ".ogg synth " + effects).c_str()), 0);
    return sound;
  }
  // A loud tone of a quarter of a second, in whole waves that begin at their crests: a gap would be a wide step.
  std::string NewTone() { return NewSound("tone", "0.25 sine 440 0 25 vol 0.8"); }

  // In a program of its own that plays into a file. Answers how it ended.
  int Play(const std::function<void()>& play) const {
    const pid_t player = fork();
    if (player == 0) {
      setenv("SDL_AUDIODRIVER", "disk", 1);
      setenv("SDL_DISKAUDIOFILE", recording.c_str(), 1);
      setenv("SDL_DISKAUDIODELAY", std::to_string(bufferMilliseconds).c_str(), 1);
      Clock::Get().StopAt({});
      play();
      _exit(HasFailure());
    }
    int status = 0;
    waitpid(player, &status, 0);
    return status;
  }

  // What came out of the left speaker.
  static std::vector<float> Recorded(const fs::path& file) {
    std::vector<float> left;
    std::ifstream in(file, std::ios::binary);
    for (float both[2]; in.read(reinterpret_cast<char*>(both), sizeof both);) left.push_back(both[0]);
    const auto isSound = [](float sample) { return sample != 0; };
    left.erase(left.begin(), std::find_if(left.begin(), left.end(), isSound));
    left.erase(std::find_if(left.rbegin(), left.rend(), isSound).base(), left.end());
    return left;
  }

  std::vector<float> Hear(const std::function<void()>& play) const {
    EXPECT_EQ(Play([&play] {
                OpenSoundDevice();
                play();
              }),
              0);
    return Recorded(recording);
  }

  // Until so much more has been recorded.
  void Record(float seconds) const {
    const size_t enough = fs::file_size(recording) + static_cast<size_t>(seconds * 44100) * 2 * sizeof(float);
    while (Audio::Get().HasDevice() && fs::file_size(recording) < enough) usleep(1000);
  }

  fs::path recording = folder / "recording";
  int bufferMilliseconds = 0;
};

TEST_F(AudioTest, ALoopHasNoGap) {
  const std::string tone = NewTone();
  const std::vector<float> heard = Hear([&] {
    const auto source = Audio::Get().NewSource();
    source->Loop(tone, 1);
    Record(1.25f);  // The tone four times, and what was under way.
  });
  ASSERT_GT(heard.size(), 3 * 11025u);
  float widestStep = 0;
  for (size_t i = 1; i < heard.size(); ++i) widestStep = std::max(widestStep, std::abs(heard[i] - heard[i - 1]));
  EXPECT_LT(widestStep, 0.2f) << "the wave itself steps by 0.05";
}

TEST_F(AudioTest, ALoopCanBeginInItsMiddle) {
  const std::string rising = NewSound("rising", "1 sine 440 vol 0.8 fade t 1");
  for (const double from : {0.9, 7.9}) {  // The second one is beyond its end.
    const std::vector<float> heard = Hear([&] {
      const auto source = Audio::Get().NewSource();
      source->Loop(rising, 1, from);
      Record(0.5f);
    });
    ASSERT_GT(heard.size(), 1000u);
    EXPECT_GT(*std::max_element(heard.begin(), heard.begin() + 1000), 0.6f) << from;
  }
}

TEST_F(AudioTest, ManyLoudSoundsAtOnceAreTurnedDownInsteadOfCutOff) {
  const std::string tone = NewTone();
  const std::vector<float> heard = Hear([&] {
    std::vector<std::unique_ptr<Audio::Source>> sources;
    for (int i = 0; i < 8; ++i) {
      sources.push_back(Audio::Get().NewSource());
      sources.back()->Play(tone);
    }
    while (sources.back()->IsPlaying()) usleep(1000);
  });
  ASSERT_FALSE(heard.empty());
  EXPECT_LE(*std::max_element(heard.begin(), heard.end()), 0.96f);
  EXPECT_GT(*std::max_element(heard.begin(), heard.end()), 0.9f);
}

TEST_F(AudioTest, WithoutADeviceSoundsEndAndLoopsGoOn) {
  Clock::Get().StopAt({});
  const auto effect = Audio::Get().NewSource(), music = Audio::Get().NewSource();
  effect->Play("audio/audio_000011");
  music->Loop("audio/audio_100002", 0.5f);
  EXPECT_TRUE(effect->IsPlaying());
  Clock::Get().Advance(60);
  EXPECT_FALSE(effect->IsPlaying());
  EXPECT_TRUE(music->IsPlaying());
  music->Stop();
  EXPECT_FALSE(music->IsPlaying());
  Clock::Get().Release();
}

TEST_F(AudioTest, WhenTheDeviceIsGoneMusicGoesOnWithTheNextOne) {
  bufferMilliseconds = 5;  // Nine times as fast as it is played.
  const std::string rising = NewSound("rising", "20 sine 440 vol 0.8 fade t 20");
  const fs::path before = folder / "before";
  const std::vector<float> heard = Hear([&] {
    const auto source = Audio::Get().NewSource();
    source->Loop(rising, 1);
    Record(5);
    fs::copy_file(recording, before);
    Audio::Get().OnDeviceRemoved();
    Clock::Get().Advance(2);
    AwaitSoundDevice(true);
    Record(0.5f);
  });
  const std::vector<float> heardBefore = Recorded(before);
  ASSERT_GT(heard.size(), 1000u);
  ASSERT_GT(heardBefore.size(), 1000u);
  const float left = *std::max_element(heardBefore.end() - 1000, heardBefore.end());
  EXPECT_GT(left, 0.1f);
  EXPECT_GT(*std::max_element(heard.begin(), heard.begin() + 1000), 0.9f * left);
}

TEST_F(AudioTest, ADeviceThatComesLateIsFound) {
  recording = folder / "plugged in/recording";
  EXPECT_EQ(Play([&] {
              Audio::Get().Enable();
              const auto music = Audio::Get().NewSource();
              music->Loop("audio/audio_100002", 1);
              const auto playMinute = [] {
                for (int second = 0; second < 60; ++second) {
                  Clock::Get().Advance(1);
                  Audio::Get().SetHeard(true);
                  usleep(1000);
                }
              };
              playMinute();
              EXPECT_FALSE(Audio::Get().HasDevice());
              fs::create_directory(recording.parent_path());
              for (int minutes = 0; !Audio::Get().HasDevice() && minutes < 100; ++minutes) playMinute();
              EXPECT_TRUE(Audio::Get().HasDevice());
            }),
            0);
}

TEST_F(AudioTest, TheDeviceIsClosedWhileThereIsNothingToHear) {
  const struct {
    const char* name;
    void (*silence)(Audio::Source& music);
    void (*end)(Audio::Source& music);
    bool isHeard = true;
  } cases[] = {
      {"minimised", [](auto&) {}, [](auto&) {}, false},
      {"nothing plays", [](auto& music) { music.Stop(); }, [](auto& music) { music.Loop("audio/audio_100002", 1); }},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    EXPECT_EQ(Play([&c] {
                OpenSoundDevice();
                const auto music = Audio::Get().NewSource();
                music->Loop("audio/audio_100002", 1);
                const auto play = [](double seconds, bool isHeard) {
                  Clock::Get().Advance(seconds);
                  Audio::Get().SetHeard(isHeard);
                };
                play(60, true);
                EXPECT_TRUE(Audio::Get().HasDevice());
                c.silence(*music);
                play(3, c.isHeard);
                EXPECT_TRUE(Audio::Get().HasDevice()) << "a short silence is not worth it";
                play(3, c.isHeard);
                EXPECT_FALSE(Audio::Get().HasDevice());
                c.end(*music);
                AwaitSoundDevice(true);
                EXPECT_TRUE(Audio::Get().HasDevice());
              }),
              0);
  }
}

void PlayFrames(Audio::Source& effect) {
  for (int frame = 0; frame < 100; ++frame) {
    effect.Play("audio/audio_000011");
    Audio::Get().SetHeard(true);
    usleep(1000);
  }
}

TEST_F(AudioTest, ADeviceThatIsLostWhileItOpensIsReplaced) {
  EXPECT_EQ(Play([] {
              Audio::Get().Enable();
              const auto music = Audio::Get().NewSource();
              music->Loop("audio/audio_100002", 1);
              Audio::Get().SetHeard(true);
              Audio::Get().OnDeviceRemoved();
              PlayFrames(*Audio::Get().NewSource());
              EXPECT_FALSE(Audio::Get().HasDevice());
              Clock::Get().Advance(2);
              AwaitSoundDevice(true);
              EXPECT_TRUE(Audio::Get().HasDevice());
            }),
            0);
}

#if !SDL_VERSION_ATLEAST(2, 32, 0)
// Asked for as SDL finds it: a linker could keep ours to the program.
TEST_F(AudioTest, AnAnswerThatNeverCameFromTheSoundServerDoesNotEndTheGame) {
  const auto letGo = reinterpret_cast<void (*)(void*)>(dlsym(RTLD_DEFAULT, "pa_operation_unref"));
  ASSERT_TRUE(letGo);
  letGo(nullptr);
}
#endif

// Whoever opens a pipe that nobody reads waits for ever.
TEST_F(AudioTest, ASoundServerThatHangsHoldsNeitherTheGameNorItsEnd) {
  ASSERT_EQ(mkfifo(recording.c_str(), 0600), 0);
  EXPECT_EQ(Play([] {
              Audio::Get().Enable();
              PlayFrames(*Audio::Get().NewSource());
              EXPECT_FALSE(Audio::Get().HasDevice());
              std::exit(HasFailure());
            }),
            0);
}

// And so does whoever writes into a full one.
TEST_F(AudioTest, ADeviceThatHangsHoldsNoFrame) {
  ASSERT_EQ(mkfifo(recording.c_str(), 0600), 0);
  const int unread = open(recording.c_str(), O_RDONLY | O_NONBLOCK);
  fcntl(unread, F_SETPIPE_SZ, 4096);  // Less than the device writes at once.
  EXPECT_EQ(Play([] {
              OpenSoundDevice();
              const auto effect = Audio::Get().NewSource();
              PlayFrames(*effect);
              Clock::Get().Advance(60);
              EXPECT_FALSE(effect->IsPlaying()) << "each sound would need a voice of its own";
              Audio::Get().OnDeviceRemoved();
              PlayFrames(*effect);
              EXPECT_FALSE(Audio::Get().HasDevice());
            }),
            0);
  close(unread);
}

}  // namespace
