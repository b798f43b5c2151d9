#include "scenes/endless/first_card_hint.h"

#include "board/sides/hand_controller.h"
#include "data/player_data_controller.h"
#include "modes/endless/endless_gameplay.h"
#include "scenes/parts/marks.h"

namespace {

constexpr float PatienceSeconds = 1.5f;
constexpr Vec2 AboveTheHand{0, -70};
constexpr int AboveTheCards = 4000;

class FirstCardHint : public Component {
 public:
  FirstCardHint(HandController& h, EndlessGameplay& m, Node& p) : hand(h), mode(m), pointer(p) { pointer->Hide(); }

  void Start() override {
    if (PlayerDataController::Instance()->Data().maxEndlessIndex > 0) node.Destroy();
  }
  void Update(float seconds) override {
    if (!hand->PlateController().GetOccupiedPlates().empty()) return node.Destroy();
    const bool isWaiting = mode->IsStarted() && !hand->HandIsEmpty() && !hand->IsSelectingCard();
    waited = isWaiting ? waited + seconds : 0;
    pointer->SetShown(waited > PatienceSeconds);
  }

 private:
  Ref<HandController> hand;
  Ref<EndlessGameplay> mode;
  Ref<Node> pointer;
  float waited = 0;
};

}  // namespace

void AddFirstCardHint(const EndlessScene& scene) {
  HandController& hand = scene.battlefield.hand;
  Node& hint = hand.refHandWorldCanvas->AddChild("first card hint");
  hint.order = AboveTheCards;
  hint.Add<FirstCardHint>(hand, scene.mode, parts::Pointer(hint, AboveTheHand));
}
