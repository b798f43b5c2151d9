#include "board/sides/card_face_view.h"

#include <algorithm>

#include "board/sides/hand_controller.h"
#include "cards/views/card_ui.h"
#include "engine/draw/sprite.h"
#include "engine/text/label.h"

namespace {
constexpr float RibbonWidth = 219, Margin = 5;  // On a face of full size.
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
  face->role->node.alpha = back->IsShownSelf() ? 0 : 1;  // It would stand out over the edge.
  const Card* next = NextInHand();
  const float scale = face->nameText->node.Parent()->scale.x;
  const float covered = next ? RibbonWidth - (next->handPosition.x - card->handPosition.x) / scale : 0;
  face->nameText->node.position.x = nameLeft + (next ? Margin : 0);
  face->nameText->node.size.x = nameWidth - (next ? Margin + covered : 0);
}

const Card* CardFaceView::NextInHand() const {
  const auto* side = dynamic_cast<const HandController*>(&card->Side());
  if (!side || face->ring->IsShownSelf()) return nullptr;
  const std::vector<Card*>& hand = side->Hand();
  const auto place = std::ranges::find(hand, card.Get());
  return place != hand.end() && std::next(place) != hand.end() ? *std::next(place) : nullptr;
}

void CardFaceView::Refresh() {
  if (card->Id() != CardId::Undefined) face->InitWithId(card->Id());
}
