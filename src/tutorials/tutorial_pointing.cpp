// Where the manager's arrows, its ring and its text box stand, and what is lit.
#include <algorithm>

#include "core/ui/layers.h"
#include "core/ui/panels_controller.h"
#include "engine/input/pointer.h"
#include "tutorials/tutorial_manager.h"

namespace {

constexpr float ShowerDownYOffset = 100;  // From a target's middle to its arrow, at most.
constexpr float ArrowGap = 12, RingGap = 7;
constexpr Vec2 ArrowSize{88, 110};
constexpr Rect Canvas{0, 0, CanvasSize.x, CanvasSize.y};
// From the corner of the text box.
constexpr Rect Speaker{-96, -70, 190, 216};
constexpr float NameAbove = 24, NextBelow = 24;

// Some objects are only a place, and one part of them is pressed.
Rect BoxOf(const Node& target) {
  if (target.size.x > 0) return target.WorldBox();
  const std::vector<PointerTarget*> parts = target.GetAllInChildren<PointerTarget>();
  return (parts.size() == 1 && parts[0]->node.IsShown() ? parts[0]->node : target).WorldBox();
}

float SharedArea(const Rect& a, const Rect& b) {
  const Rect shared = Overlap(a, b);
  return shared.w * shared.h;
}

struct Arrow {
  Vec2 tip;
  float angle = 0;  // 0 points down.
  Rect box;
};

// `side` is -1 for the left of the target, 1 for the right.
Arrow ArrowBeside(const Rect& target, float side) {
  const Vec2 tip = target.Centre() + Vec2{side * (target.w / 2 + ArrowGap), 0};
  return {tip, side * 90, {side < 0 ? tip.x - ArrowSize.y : tip.x, tip.y - ArrowSize.x / 2, ArrowSize.y, ArrowSize.x}};
}

// `side` is -1 for above the target, 1 for below. Where the canvas would cut it off, it stands beside the target.
Arrow ArrowAt(const Node& node, float side) {
  const Rect target = BoxOf(node);
  const float distance = target.h > 0 ? std::min(target.h / 2 + ArrowGap, ShowerDownYOffset) : ShowerDownYOffset;
  const Vec2 tip = target.Centre() + Vec2{0, side * distance};
  const Rect box{tip.x - ArrowSize.x / 2, side < 0 ? tip.y - ArrowSize.y : tip.y, ArrowSize.x, ArrowSize.y};
  if (Canvas.Contains(box.Position()) && Canvas.Contains(box.Position() + box.Size())) return {tip, 0, box};
  return ArrowBeside(target, tip.x < CanvasSize.x / 4 ? 1 : -1);
}

void PlaceArrow(Node& shower, const Node* target, float side) {
  shower.SetShown(target && target->IsShown());
  if (!target) return;
  const Arrow arrow = ArrowAt(*target, side);
  shower.position = arrow.tip;
  shower.angle = arrow.angle;
  shower.scale.y = arrow.angle == 0 ? -side : 1;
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
  return {target, layer::LessonFront};
}

// The player may have gone to another page before the shade came, and under it he could not come back.
void TutorialManager::Update(float) {
  PanelsController* panels = PanelsController::Instance();
  if (panels && highlighted && !highlighted->IsShown()) panels->Reveal(*highlighted);
}

void TutorialManager::SpeakOf(Subject next) {
  SetLit(false);
  subject = std::move(next);
}

// Without the shade, the subject would lie above every dialog.
void TutorialManager::SetLit(bool isLit) {
  if (!isLit) {
    for (BringFrontTask& light : std::exchange(lights, {})) light.ResetBringFront();
  } else if (lights.empty()) {
    lights.emplace_back(*subject.lit, layer::LessonLit);
    if (subject.onTop) lights.emplace_back(*subject.onTop, layer::LessonOnTopOfLit);
  }
}

void TutorialManager::Layout() {
  SetLit(subject.lit && refRoot->IsShown());
  PlaceMarks();
  if (refTextBox->IsShown()) PlaceTextBox();
}

void TutorialManager::PlaceMarks() {
  PlaceArrow(*refShowerDown, down.Get(), -1);
  PlaceArrow(*refShowerUp, up.Get(), 1);

  if (highlighted && highlighted->LiftedTo() != layer::LessonFront) highlighted = nullptr;
  refRing->SetShown(highlighted && highlighted->IsShown() && highlighted->size.x > 0 && highlighted->angle == 0);
  if (!highlighted) return;
  const Rect box = highlighted->WorldBox();
  refRing->SetBox({box.x - RingGap, box.y - RingGap, box.w + 2 * RingGap, box.h + 2 * RingGap});
}

std::vector<Rect> TutorialManager::KeptClear() const {
  std::vector<Rect> areas = {subject.area};
  for (const Ref<Node>& target : {down, up, highlighted}) {
    if (target) areas.push_back(BoxOf(*target));
  }
  if (down) areas.push_back(ArrowAt(*down, -1).box);
  if (up) areas.push_back(ArrowAt(*up, 1).box);
  return areas;
}

// It stays where it is for as long as that is good, so that Next remains under the pointer.
void TutorialManager::PlaceTextBox() {
  const std::vector<Rect> areas = KeptClear();
  const auto coveredFrom = [&areas, size = refTextBox->size](Vec2 place) {
    const Rect box{place.x, place.y - NameAbove, size.x, NameAbove + size.y + NextBelow};
    const Rect speaker{place.x + Speaker.x, place.y + Speaker.y, Speaker.w, Speaker.h};
    float covered = 0;
    for (const Rect& area : areas) covered += SharedArea(box, area) + SharedArea(speaker, area);
    return covered;
  };
  std::vector<Vec2> places = {wantedPlace.value_or(refTextBox->position),
                              refTextBox->position,
                              refTextBoxOrigin,
                              refTextBoxUp,
                              refTextBoxDown,
                              refTextBoxSuperUp};
  places.insert(places.end(), sparePlaces.begin(), sparePlaces.end());
  refTextBox->position = std::ranges::min(places, {}, coveredFrom);
}
