#include "board/card/card_touch.h"

#include "board/card/card.h"
#include "board/card/card_animation.h"
#include "board/effects/gameplay_effects.h"
#include "board/plates/plate_at.h"
#include "board/sides/card_player_controller.h"
#include "core/texts/wx_localization.h"
#include "engine/base/random.h"
#include "records/ids/card_links.h"

namespace {

constexpr float HoldThreshold = 0.422f;
constexpr float LeastWay = 20;  // A click that slips still only chooses the card.
constexpr float BackToHandSeconds = 0.12f;
constexpr float SeeThrough = 0.14f;  // Over a plate, where it must not hide its shadow.

// Also those that are still landing: the hand says whether they take it.
Plates LikesOf(const Card& card) {
  Plates plates = card.Side().PlateController().GetOccupiedPlates();
  std::erase_if(plates, [&](const Plate* plate) { return !CardLinks::IsSameCard(plate->CardId(), card.Id()); });
  return plates;
}

}  // namespace

void CardTouchHandler::Awake() { card = node.GetInParents<Card>(); }

// Also where a hovered card lay: it must not rise away from under the pointer.
bool CardTouchHandler::Contains(Vec2 local) const {
  const Vec2 rise = card->Animation().IsChosen() ? Vec2{} : Vec2{0, node.Parent()->position.y};
  return PointerTarget::Contains(local) || PointerTarget::Contains(local + rise);
}

void CardTouchHandler::OnPointerDown(const PointerEvent&) {
  isHold = true;
  holdTimer = 0;
  if (card->IsCardForm()) card->SelectThis();
}

void CardTouchHandler::OnPointerEnter(const PointerEvent&) { card->Animation().SetHovered(true); }
void CardTouchHandler::OnPointerExit(const PointerEvent&) { card->Animation().SetHovered(false); }

void CardTouchHandler::Update(float seconds) {
  if (pull && !card->isDragging) Follow();
  if (!isHold) return;
  holdTimer += seconds;
  if (holdTimer >= HoldThreshold) HoldDone();
}

void CardTouchHandler::HoldDone() {
  isHold = false;
  if (card->IsCardForm() && card->cardSelectable) card->CardHoldDone.Raise(*card);
}

void CardTouchHandler::OnBeginDrag(const PointerEvent& drag) {
  pull = drag;
  Follow();
}

void CardTouchHandler::OnDrag(const PointerEvent& drag) {
  if (!pull) return;  // It was played meanwhile.
  pull = drag;
  holdTimer = 0;  // Only a hand that rests wants to read.
  Follow();
}

// The fan may be moving, or a draw may have called the card back: then it comes as soon as it can.
void CardTouchHandler::Follow() {
  if (!card->isDragging && (pull->place - pull->start).Length() >= LeastWay) {
    isHold = false;
    Take();
  }
  if (!card->isDragging) return;
  card->node.SetWorldPosition(pull->place);
  card->Side().SetDragPointTargetPos(pull->place);
  Plate* plate = PlateAt(pull->place);
  if (plate == lastShadowPlate.Get()) return;
  lastShadowPlate = plate;
  card->node.alpha = plate ? SeeThrough : 1;
  if (plate) {
    card->Side().PlaceShadowCardAt(card->Id(), *plate);
  } else {
    card->Side().ReturnShadowCard();
  }
}

void CardTouchHandler::Take() {
  if (card->Animation().IsBusy() || !card->cardSelectable || !card->inHand) return;
  card->isDragging = true;
  lastShadowPlate = nullptr;
  card->node.angle = 0;
  CardPlayerController& side = card->Side();
  side.SelectCurrentCard(card.Get());
  side.SetDragPointOriginPos(pull->start);
  side.SetDragPointState(true);
}

void CardTouchHandler::OnEndDrag(const PointerEvent& drag) {
  pull.reset();
  if (!card->isDragging) return;
  card->Side().SelectCurrentCard(card.Get());  // A tap of another finger has let go of it.
  if (Plate* plate = DropTarget(drag.place)) plate->OnPointerUp();
  if (card->IsCardForm()) SpringBack();  // No plate, or the hand has refused it.
}

void CardTouchHandler::OnCancelDrag(const PointerEvent&) {
  pull.reset();
  if (card->isDragging) SpringBack();
}

void CardTouchHandler::SpringBack() {
  card->Animation().HandGoTo(card->handPosition, card->handAngle, BackToHandSeconds, {});
  card->Side().DeselectCurrentCard();
  card->ResetDrag();
}

Plate* CardTouchHandler::DropTarget(Vec2 place) const {
  Plate* plate = PlateAt(place);
  if (plate && &plate->PlateController() == &card->Side().PlateController()) return plate;
  if (!Probe(place, "Field")) return nullptr;

  // Let go over the board: it goes to its like.
  if (const Plates likes = LikesOf(*card); !likes.empty()) return Random::Game().Pick(likes);
  effects::ShowNotice(GameplayUIEffectType::NoSameCardOnBoardText);
  return nullptr;
}

// A scene change or a kill in mid-drag leaves nothing behind.
void CardTouchHandler::OnHidden() {
  isHold = false;
  pull.reset();
  if (card) card->ResetDrag();
}

void ServedCardTouch::OnBeginDrag(const PointerEvent& drag) {
  const Plate* plate = PlateAt(drag.start);
  if (!plate || plate->IsEmpty() || &plate->PlateController() != plates.Get()) return;
  effects::ShowNotice(GameplayUIEffectType::CannotPlaceOnDifferentCardText,
                      WxLocalization::GetValue("FloatingText/ServedCardStays"));
}
