#include <array>

#include "data/player_data_controller.h"
#include "scenes/hub/screens.h"
#include "scenes/parts/parts.h"
#include "scenes/shell/backdrop.h"

namespace {

// Who stands there while the favourite deck is empty.
const Deck Showcase = {CardId::EggyIset, CardId::HawaiiDrumFlamer, CardId::MsiaHangTiger, CardId::FrdGardener};

class PunchingBag : public Component {
 public:
  void GetPunched() { node.Get<Animator>()->Play("char_damage"); }
};

// A place on the stage. Whoever stands there strikes when he is pressed.
class CharacterDisplayPosition : public PointerTarget {
 public:
  explicit CharacterDisplayPosition(Figure& f) : figure(f) {}

  void Awake() override { Character().Reached.Add(Bind(*this, &CharacterDisplayPosition::OnClipEvent)); }

  void Show(CardId id) {
    figure.node.Show();
    if (figure.Character() == ToInt(id)) return;
    Character().SetClips(Figure::Clips(ToInt(id)));
    figure.SetCharacter(ToInt(id));
    Character().Play("char_arrive");
  }
  void Clear() { figure.node.Hide(); }

  void OnPointerDown(const PointerEvent&) override {
    if (figure.node.IsShown()) Character().Play("char_attk");
  }

  Ref<PunchingBag> bag;  // Within reach.

 private:
  Animator& Character() const { return *figure.node.Get<Animator>(); }

  void OnClipEvent(int id) {
    if (id == Figure::AttackConnect && bag) bag->GetPunched();
  }

  Figure& figure;
};

class CharacterDisplay : public Component {
 public:
  explicit CharacterDisplay(std::vector<CharacterDisplayPosition*> p) : positions(std::move(p)) {}

  void OnShown() override {
    const int favourite = PlayerDataController::Instance()->Data().favouriteDeckId;
    const Deck deck = DeckSelectUI::DeckAt(favourite);
    Init(deck.empty() ? Showcase : deck);
  }

 private:
  void Init(const Deck& deck) {
    for (size_t i = 0; i < positions.size(); ++i) {
      i < deck.size() ? positions[i]->Show(deck[i]) : positions[i]->Clear();
    }
  }

  std::vector<CharacterDisplayPosition*> positions;
};

PunchingBag& AddBag(Node& stage) {
  Node& bag = parts::Scenery(stage, "scenery/punching_bag", {778, 353, 61, 140});
  bag.pivot = {0.5f, 0.05f};  // Where it hangs.
  bag.Add<Animator>(ClipSet::Load("punching_bag"));
  parts::Scenery(stage, "scenery/punching_post", {746, 340, 104, 208});
  return bag.Add<PunchingBag>();
}

CharacterDisplayPosition& AddPlace(Node& stage, Vec2 feet, bool isInFront) {
  const float scale = isInFront ? 0.92f : 0.82f;
  Node& place = stage.AddChild("place");
  place.position = feet;
  parts::Plate(place, {0, 0}, parts::PlateKind::Own, isInFront ? 152 : 136);
  Figure& figure = parts::Standing(place, {.id = Showcase.front(), .at = {}, .scale = scale});
  Node& touch = place.AddChild("touch");
  touch.SetBox({-65, -190, 130, 200});
  return touch.Add<CharacterDisplayPosition>(figure);
}

}  // namespace

void hub::BuildStage(Node& home) {
  Node& stage = home.AddChild("stage");
  parts::Scenery(stage, "scenery/pavilion", {120, 66, 740, 450});
  parts::Scenery(stage, "scenery/stage", {112, 482, 756, 146});
  PunchingBag& bag = AddBag(stage);
  // From the left to the right; those behind are drawn first.
  auto& left = AddPlace(stage, {226, 520}, false);
  auto& right = AddPlace(stage, {676, 520}, false);
  auto& frontLeft = AddPlace(stage, {376, 558}, true);
  auto& frontRight = AddPlace(stage, {544, 558}, true);
  right.bag = bag;
  stage.Add<CharacterDisplay>(std::vector{&left, &frontLeft, &frontRight, &right});
}
