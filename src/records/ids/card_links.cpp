#include "records/ids/card_links.h"

#include <algorithm>

#include "records/ids/card_ids.h"

std::vector<CardId> CardLinks::GetCardLinks(CardId form) {
  if (form == CardId::HawaiiPeleTransformed) return {CardId::HawaiiPele};
  if (form == CardId::SeabieDavyBonesGhost) return {CardId::SeabieDavyBones};
  return {};
}

bool CardLinks::IsSameCard(CardId onBoard, CardId target) {
  return onBoard == target || std::ranges::count(GetCardLinks(onBoard), target) > 0;
}

std::vector<CardId> CardCollectionLinks::GetParentLinks(CardId child) {
  switch (child) {
    case CardId::EggyMummyLvOne:
    case CardId::EggyMummyLvTwo:
    case CardId::EggyMummyLvThree:
      return {CardId::EggyPtah};
    case CardId::EggyPillar:
      return {CardId::EggyMinato};
    case CardId::EggyScarabMelee:
    case CardId::EggyScarabRange:
      return {CardId::EggyScarabQueen};
    case CardId::HawaiiPeleTransformed:
      return {CardId::HawaiiPele};
    case CardId::SeabieDavyBonesGhost:
      return {CardId::SeabieDavyBones};
    case CardId::HawaiiAenjinearCatapult:
    case CardId::HawaiiAenjinearCannon:
    case CardId::HawaiiAenjinearShield:
      return {CardId::HawaiiAenjinear};
    default:
      return {};
  }
}

bool IsKnown(CardId id) {
  const bool isIdol = id >= CardId::IdolSinger && id <= CardId::IdolBoss;
  return id < CardId::Count && !isIdol && HasName(id);
}

bool CardDrawExcludeList::Contains(CardId id) {
  return id == CardId::MsiaWarlock || id == CardId::HawaiiAenjinear || !CardCollectionLinks::GetParentLinks(id).empty();
}
