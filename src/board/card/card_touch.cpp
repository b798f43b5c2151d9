#include "board/card/card_touch.h"

#include "board/card/card_animation.h"
#include "board/effects/gameplay_effects.h"
#include "board/sides/card_player_controller.h"
#include "board/sides/drag_pointer.h"
#include "cards/catalogue/card_identity.h"
#include "engine/base/random.h"
#include "records/ids/card_links.h"

namespace {

constexpr float HoldThreshold = 0.422f;
constexpr float BackToHandSeconds = 0.12f;
constexpr float SeeThrough = 0.6f;  // Over a plate, where its shadow shows how it would stand.
constexpr int NoPlate = -1;

Plate* PlateAt(Vec2 place) {
  Node* hit = Probe(place, "Plate");
  return hit ? hit->GetInParents<Plate>() : nullptr;
}

}  // namespace

void CardTouchHandler::Awake() { card = node.GetInParents<Card>(); }

void CardTouchHandler::OnPointerDown(const PointerEvent&) {
  isHold = true;
  holdTimer = 0;
  if (card->IsCardForm()) card->SelectThis();
}

void CardTouchHandler::OnPointerEnter(const PointerEvent&) { card->Animation().SetHovered(true); }
void CardTouchHandler::OnPointerExit(const PointerEvent&) { card->Animation().SetHovered(false); }

void CardTouchHandler::Update(float seconds) {
  if (!isHold) return;
  holdTimer += seconds;
  if (holdTimer >= HoldThreshold) HoldDone();
}

void CardTouchHandler::HoldDone() {
  isHold = false;
  if (card->IsCardForm() && card->cardSelectable) card->CardHoldDone.Raise(*card);
}

void CardTouchHandler::OnBeginDrag(const PointerEvent& drag) {
  isHold = false;
  if (card->Animation().IsBusy() || !card->cardSelectable || !card->inHand) return;
  card->isDragging = true;
  lastShadowPlateId = NoPlate;
  card->node.angle = 0;
  card->Side().SelectCurrentCard(card.Get());
  card->node.SetWorldPosition(drag.place);
  if (auto* pointer = card->Side().node.GetInChildren<DragPointer>()) {
    pointer->SetDragPointOriginPos(drag.start);
    pointer->SetDragPointTargetPos(drag.place);
    pointer->SetDragPointState(true);
  }
}

void CardTouchHandler::OnDrag(const PointerEvent& drag) {
  if (!card->isDragging) return;
  card->node.SetWorldPosition(drag.place);
  if (auto* pointer = card->Side().node.GetInChildren<DragPointer>()) pointer->SetDragPointTargetPos(drag.place);
  Plate* plate = PlateAt(drag.place);
  if (plate && &plate->PlateController() != &card->Side().PlateController()) plate = nullptr;
  const int plateId = plate ? plate->Id() : NoPlate;
  if (plateId == lastShadowPlateId) return;
  lastShadowPlateId = plateId;
  card->node.alpha = plate ? SeeThrough : 1;
  if (plate) {
    card->Side().PlaceShadowCardAt(card->Id(), *plate);
  } else {
    card->Side().ReturnShadowCard();
  }
}

void CardTouchHandler::OnEndDrag(const PointerEvent& drag) {
  if (!card->isDragging) return;
  card->Side().SelectCurrentCard(card.Get());  // A tap of another finger has let go of it.
  if (!DropAt(drag.place)) SpringBack();
}

void CardTouchHandler::OnCancelDrag(const PointerEvent&) {
  if (card->isDragging) SpringBack();
}

void CardTouchHandler::SpringBack() {
  card->Animation().HandGoTo(card->handPosition, card->handAngle, BackToHandSeconds, {});
  card->Side().DeselectCurrentCard();
  card->ResetDrag();
}

bool CardTouchHandler::DropAt(Vec2 place) {
  PlateController& side = card->Side().PlateController();
  Plate* plate = PlateAt(place);
  if (plate && &plate->PlateController() == &side) {
    if (plate->IsEmpty() || CardLinks::IsSameCard(plate->CardId(), card->Id())) {
      plate->OnPointerUp();
      return true;
    }
    effects::ShowNotice(GameplayUIEffectType::CannotPlaceOnDifferentCardText);
    return false;
  }
  if (!Probe(place, "Field")) return false;

  // Let go over the board: it goes to its like.
  const Plates same = CardIdentity::IsFriend(card->Id()) ? Plates{side.GetPlateWithCard(card->Id())}
                                                         : side.GetPlatesWithCard(card->Id());
  if (same.empty() || !same.front()) {
    effects::ShowNotice(GameplayUIEffectType::NoSameCardOnBoardText);
    return false;
  }
  Random::Game().Pick(same)->OnPointerUp();
  return true;
}

// A scene change or a kill in mid-drag leaves nothing behind.
void CardTouchHandler::OnHidden() {
  isHold = false;
  if (card) card->ResetDrag();
}
