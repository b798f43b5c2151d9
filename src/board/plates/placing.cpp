#include "board/plates/placing.h"

#include "board/plates/plate_controller.h"
#include "cards/catalogue/card_identity.h"
#include "records/ids/card_links.h"

const char* Placing::WhyNot(const Plate& plate) const {
  if (plate.IsEmpty()) {
    const bool isServed = CardIdentity::IsFriend(card) && plate.PlateController().GetPlateWithCard(card);
    return isServed ? "FloatingText/FriendIsOnBoard" : nullptr;
  }
  switch (type) {
    case Type::EmptyOnly:
      return "FloatingText/StackingIsOff";
    case Type::EmptyAllowId:
      return plate.CardId() == card ? nullptr : "FloatingText/CannotPlaceOnDifferentCardText";
    case Type::Friend:
      if (!CardLinks::IsSameCard(plate.CardId(), card)) return "FloatingText/CannotPlaceOnDifferentCardText";
      return plate.IsReady() ? nullptr : "FloatingText/FriendIsNotReady";
  }
  return nullptr;
}
