/*
 * Fits the name to the part of the ribbon that stays visible. The constructor keeps the label's
 * first position and width, and Layout always reckons from these, so repeated passes do not add
 * up. FitName runs when that width changes, and from Refresh when the text does.
 */
#include "board/sides/card_face_view.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "board/card/card.h"
#include "board/sides/hand_controller.h"
#include "cards/views/card_ui.h"
#include "engine/text/label.h"

namespace {
constexpr float RibbonWidth = 219, Margin = 5;  // On a face of full size.
constexpr float MostSqueezed = 0.8f, SmallestShare = 0.75f;
}  // namespace

CardFaceView::CardFaceView(CardUI& cardFace, Node& cardBack)
    : face(cardFace),
      back(cardBack),
      nameLeft(face->nameText->node.position.x),
      nameWidth(face->nameText->node.size.x) {}

void CardFaceView::Awake() {
  card = node.GetInParents<Card>();
  card->IdentityModified.Add(Bind(*this, &CardFaceView::Refresh));
  Refresh();
}

void CardFaceView::Layout() {
  face->node.alpha = back->IsShownSelf() ? 0 : 1;  // Its badge and its ribbon are wider than the back.
  const Card* next = NextInHand();
  const float scale = face->nameText->node.Parent()->scale.x;
  // The distance in the hand is divided by the scale to get units of the face. At scale 0.5, a
  // next card 60 further right leaves 120 visible and covers 219 - 120 = 99.
  const float covered = next ? RibbonWidth - (next->handPosition.x - card->handPosition.x) / scale : 0;
  face->nameText->node.position.x = nameLeft + (next ? Margin : 0);
  const float width = nameWidth - (next ? Margin + covered : 0);
  if (std::exchange(face->nameText->node.size.x, width) != width) FitName();
}

// In a crowded hand a long name gets smaller before it is cut short.
void CardFaceView::FitName() {
  Label& name = *face->nameText;
  // Starts from the full size each time, so that a name can grow back when the hand thins out.
  name.style.size = face->neutralNameStyle.size;
  if (name.node.size.x == nameWidth) return;
  const float needed = Painter::MeasureText(name.Text(), name.style).x * MostSqueezed + 2;
  // A text 200 wide needs 200 * 0.8 + 2 = 162. In a room of 81 the share of 0.5 is raised to 0.75,
  // and size 20 becomes 15.
  name.style.size = std::floor(name.style.size * std::clamp(name.node.size.x / needed, SmallestShare, 1.f));
}

const Card* CardFaceView::NextInHand() const {
  const auto* side = dynamic_cast<const HandController*>(&card->Side());
  if (!side || face->ring->IsShownSelf()) return nullptr;
  const std::vector<Card*>& hand = side->Hand();
  const auto place = std::ranges::find(hand, card.Get());
  return place != hand.end() && std::next(place) != hand.end() ? *std::next(place) : nullptr;
}

void CardFaceView::Refresh() {
  // Without an identity the face stays as it is.
  if (card->Id() == NoCard) return;
  face->InitWithId(card->Id());
  FitName();
}
