#include "cards/lists/collection_card_item.h"

#include "cards/lists/popout_card_info_controller.h"
#include "data/player.h"

void CollectionCardItem::Set(CardId newId) {
  id = newId;
  node.SetShown(id != NoCard);
  if (id == NoCard) return;
  cardUI->InitWithId(id);
  cardUI->SetGrey(!Player().CardOwned(id));
}

void CollectionCardItem::OnClickedThis() { PopoutCardInfoController::Instance()->Popout(id); }
