/*
 * Shows the details popout for one card at a time, with buttons to step through the catalogue and
 * to raise the level of the card shown. Both kinds of button end in Turn, which opens the popout
 * for the current place.
 */
#include "cards/catalogue/card_factory.h"
#include "data/player.h"
#include "pages.h"
#include "scenes/details/card_popout.h"
#include "scenes/parts/parts.h"

namespace {

class DetailsPage : public Component {
 public:
  void Start() override { Turn(0); }

  void Turn(int step) {
    const auto count = static_cast<int>(CardFactory::Instance().CardDataPairDict().size());
    // Adding `count` keeps steps back from going below 0: with 50 cards, 10 back from place 3
    // gives 43. The catalogue must not be empty.
    place = (place + step + count) % count;
    PopoutCardInfoController::Instance()->Popout(Shown());
  }

  void Raise(int levels) {
    auto& player = Player();
    // The level never falls below 1. Turn(0) then shows the same card with its new level.
    player.SetCardUpgradeLevel(Shown(), std::max(1, player.GetCardLevel(Shown()) + levels));
    Turn(0);
  }

 private:
  CardId Shown() const { return CardFactory::Instance().CardDataPairDict()[static_cast<size_t>(place)].key; }

  int place = 0;
};

}  // namespace

void BuildDetailsPage(Node& root) {
  parts::Wall(root);
  AddCardPopout(root);
  auto& page = root.Add<DetailsPage>();
  Node& controls = root.AddChild("controls");
  controls.Lift(9000);
  float x = 300;
  const auto add = [&](const char* text, auto operation, int step) {
    parts::Button(
        controls,
        {.at = {x, 672}, .size = {130, 36}, .text = parts::Fixed(text), .onClick = Bind(page, operation, step)});
    x += 138;
  };
  add("Card -10", &DetailsPage::Turn, -10);
  add("Card -1", &DetailsPage::Turn, -1);
  add("Card +1", &DetailsPage::Turn, 1);
  add("Card +10", &DetailsPage::Turn, 10);
  add("Level +1", &DetailsPage::Raise, 1);
}
