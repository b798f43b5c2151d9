#include "scenes/endless/home_mark.h"

#include "cards/upgrades/card_upgrading.h"
#include "data/calendar.h"
#include "online/account/google_musts.h"
#include "online/cloud/online_controller.h"
#include "online/cloud/skorvin_funcs.h"
#include "research/challenges/tap_challenge_milestone_controller.h"
#include "scenes/parts/marks.h"

namespace {

// No score is made or rewarded during a run, but a new day may bring a gift, and the sign-in may come late.
class HomeMark : public Component {
 public:
  HomeMark(const EndlessGameplay& run, Label& mark) : mode(run), badge(mark) {}

  void Start() override {
    Calendar::Instance()->DayBegan.Add(Bind(*this, &HomeMark::AskInbox));
    GoogleMusts::Instance()->FirebaseUserStateChanged.Add(Bind(*this, &HomeMark::AskInbox));
    CardUpgrading::WatchReach(Bind(*this, &HomeMark::Refresh));
    Refresh();
    AskInbox();
  }

 private:
  void AskInbox() {
    const std::string& playerId = GoogleMusts::Instance()->FirebaseUserId();
    if (playerId.empty() || !OnlineController::IsOnline()) return;
    SkorvinFuncs::GetUnclaimedInboxCount(playerId, Bind(*this, &HomeMark::OnCountReceived));
  }

  void OnCountReceived(bool ok, int count) {
    if (!ok) return;
    gifts = count;
    Refresh();
  }

  // Nothing calls him home while that would cost him the run.
  void Refresh() {
    const bool waits =
        gifts > 0 || TapChallengeMilestoneController::CanClaim() || CardUpgrading::CountWithinReach() > 0;
    badge->SetText(waits && mode.lossByLeaving().empty() ? "!" : "");
  }

  const EndlessGameplay& mode;
  Ref<Label> badge;
  int gifts = 0;
};

}  // namespace

void AddHomeMark(const EndlessScene& scene) {
  Node& button = *scene.mode.refHomeButton;
  button.Add<HomeMark>(scene.mode, parts::Badge(button, {button.size.x - 4, 4}));
}
