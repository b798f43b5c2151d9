#include "robot/power_cuts.h"

#include "core/shell/scene_transition_controller.h"
#include "engine/scene/world.h"
#include "engine/system/clock.h"
#include "engine/system/preferences.h"
#include "robot/game.h"
#include "robot/hand.h"

namespace robot {

namespace {

struct PowerCut {
  std::string fileOnDisk;
  Clock clock;
};

// Notes each frame that changes the file.
class DiskWatch : public Component {
 public:
  DiskWatch(Game& g, std::vector<PowerCut>& c) : game(g), cuts(c) {}

  void Layout() override {
    // Whoever asks for a save writes everybody's changes.
    Preferences::Get().Save();
    std::string file = game.FileOnDisk();
    if (cuts.empty() || cuts.back().fileOnDisk != file) cuts.push_back({std::move(file), Clock::Get()});
  }

 private:
  Game& game;
  std::vector<PowerCut>& cuts;
};

}  // namespace

std::vector<Belongings> OwnedAfterPowerCuts(Game& game, const std::function<void()>& play) {
  constexpr float StartSeconds = 1;  // What was under way is made up for.
  const std::string scene = SceneTransitionController::CurrentScene();
  std::vector<PowerCut> cuts;
  World::Get().KeptRoot().AddChild().Add<DiskWatch>(game, cuts);
  Wait(FrameSeconds);
  play();

  std::vector<Belongings> owned;
  for (const PowerCut& cut : cuts) {
    Clock::Get() = cut.clock;
    game.RestartFrom(cut.fileOnDisk, scene);
    Wait(StartSeconds);
    if (Belongings now = CurrentBelongings(); owned.empty() || owned.back() != now) owned.push_back(std::move(now));
  }
  return owned;
}

}  // namespace robot
