// Where the manager's arrows, its ring and its text box stand.
#include <algorithm>

#include "engine/input/pointer.h"
#include "tutorials/tutorial_manager.h"

namespace {

constexpr float ShowerDownYOffset = 100;  // From a target's middle to its arrow, at most.
constexpr float ArrowGap = 12, RingGap = 7;
constexpr Vec2 ArrowSize{88, 110};
constexpr float SpeakerLeft = 110, SpeakerAbove = 60, NextBelow = 24;  // How far they reach beyond the text box.

// Some objects are only a place, and a part of them is pressed.
Rect BoxOf(const Node& target) {
  if (target.size.x > 0) return target.WorldBox();
  const PointerTarget* part = target.GetInChildren<PointerTarget>();
  return (part && part->node.IsShown() ? part->node : target).WorldBox();
}

Vec2 TipFor(const Rect& box, float side) {
  const float distance = box.h > 0 ? std::min(box.h / 2 + ArrowGap, ShowerDownYOffset) : ShowerDownYOffset;
  return {box.x + box.w / 2, box.y + box.h / 2 + side * distance};
}

float SharedArea(const Rect& a, const Rect& b) {
  return std::max(0.f, std::min(a.x + a.w, b.x + b.w) - std::max(a.x, b.x)) *
         std::max(0.f, std::min(a.y + a.h, b.y + b.h) - std::max(a.y, b.y));
}

}  // namespace

void TutorialManager::Point(Ref<Node>& pointed, Node* target, bool showRoot) {
  pointed = target;
  if (target && showRoot) SetRootState(true);
  PlaceMarks();
}

std::optional<Rect> TutorialManager::PointedAt() const {
  if (!up && !down) return {};
  return BoxOf(up ? *up : *down);
}

BringFrontTask TutorialManager::BringFrontThis(Node& target) {
  highlighted = target;
  return {target, BringFrontValue};
}

void TutorialManager::Layout() {
  PlaceMarks();
  if (refTextBox->IsShown()) PlaceTextBox();
}

void TutorialManager::PlaceMarks() {
  refShowerDown->SetShown(down && down->IsShown());
  refShowerUp->SetShown(up && up->IsShown());
  if (down) refShowerDown->position = TipFor(BoxOf(*down), -1);
  if (up) refShowerUp->position = TipFor(BoxOf(*up), 1);

  if (highlighted && highlighted->LiftedTo() != BringFrontValue) highlighted = nullptr;
  refRing->SetShown(highlighted && highlighted->IsShown() && highlighted->size.x > 0 && highlighted->angle == 0);
  if (!highlighted) return;
  const Rect box = highlighted->WorldBox();
  refRing->SetBox({box.x - RingGap, box.y - RingGap, box.w + 2 * RingGap, box.h + 2 * RingGap});
}

float TutorialManager::CoveredFrom(Vec2 place) const {
  const Vec2 size = refTextBox->size;
  const Rect box{place.x - SpeakerLeft, place.y - SpeakerAbove, size.x + SpeakerLeft,
                 size.y + SpeakerAbove + NextBelow};
  const auto arrowFrom = [](Vec2 corner) {
    return Rect{corner.x - ArrowSize.x / 2, corner.y, ArrowSize.x, ArrowSize.y};
  };
  float covered = SharedArea(box, keptClear);
  for (const Ref<Node>& target : {down, up, highlighted}) covered += target ? SharedArea(box, BoxOf(*target)) : 0;
  if (down) covered += SharedArea(box, arrowFrom(refShowerDown->position - Vec2{0, ArrowSize.y}));
  if (up) covered += SharedArea(box, arrowFrom(refShowerUp->position));
  return covered;
}

void TutorialManager::PlaceTextBox() {
  std::vector<Vec2> places = {wantedPlace.value_or(refTextBoxOrigin), refTextBox->position, refTextBoxUp,
                              refTextBoxDown, refTextBoxSuperUp};
  places.insert(places.end(), sparePlaces.begin(), sparePlaces.end());
  refTextBox->position = std::ranges::min(places, {}, [this](Vec2 place) { return CoveredFrom(place); });
}
