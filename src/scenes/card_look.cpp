#include "scenes/card_look.h"

#include "cards/card_factory.h"
#include "cards/card_identity.h"

parts::CardLook LookOf(CardId id) {
  const CardFactory& catalogue = CardFactory::Instance();
  const CardInfo* info = catalogue.GetInfo(id);
  return {.id = id,
          .rarity = catalogue.GetRarity(id),
          .faction = catalogue.GetFaction(id),
          .role = catalogue.GetRole(id),
          .isFriend = CardIdentity::IsFriend(id),
          .name = info ? parts::Words("CharName/" + info->lkCharName) : parts::Words()};
}
