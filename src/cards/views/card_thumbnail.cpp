#include "cards/views/card_thumbnail.h"

#include "cards/catalogue/card_factory.h"
#include "cards/catalogue/card_identity.h"
#include "engine/scene/node.h"

void CardThumbnail::Show(CardId id) {
  const CardFactory& cards = CardFactory::Instance();
  const bool isEmpty = id == NoCard;
  ground->SetPicture(isEmpty ? "" : "ui/thumb/ground/" + std::to_string(ToInt(cards.GetFaction(id))));
  picture->SetPicture(isEmpty ? "" : cards.GetVisual(id).thumbnail);
  frame->SetPicture(isEmpty ? emptyFrame : "ui/thumb/frame/" + std::to_string(ToInt(cards.GetRarity(id))));
  if (bow) bow->SetShown(!isEmpty && CardIdentity::IsFriend(id));
}

void CardThumbnail::SetGrey(bool isGrey) {
  for (const Ref<Image>& image : {ground, picture, frame}) image->look.isGrey = isGrey;
}
