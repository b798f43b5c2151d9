#include "cards/catalogue/card_attributes.h"

#include <map>

#include "records/ids/card_ids.h"

namespace {

using enum CardId;

const std::map<CardAttribute, CardSet>& AttributePairs() {
  static const std::map<CardAttribute, CardSet> pairs = {
      {CardAttribute::Mummy,
       {EggyMummyLvOne, EggyMummyLvTwo, EggyMummyLvThree, EggyPtah, EggyIset, EggyShap, EggyOsiris}},
      {CardAttribute::Pizza,
       {NeuPizzaBoy, EggyMummyLvOne, EggyMummyLvTwo, EggyMummyLvThree, HawaiiPizzaBoi, SeabiePizzaBoi}},
      {CardAttribute::Fire,
       {MsiaBoss, FrdGrabDriver, HawaiiFlamemon, HawaiiOilmon, HawaiiPeleTransformed, HawaiiFiredancer,
        HawaiiFirebreather, HawaiiAenjinear, HawaiiAenjinearCatapult, HawaiiAenjinearCannon, HawaiiAenjinearShield}},
      {CardAttribute::Water,
       {FrdFisherman, FrdGardener, HawaiiSurfmon, HawaiiSurfboi, HawaiiNoobSurfboi, SeabiePizzaBoi, SeabieFishman,
        SeabieNasiAqua, SeabieWaterExplorer, SeabieAnglerPuff, SeabieSnipper, SeabieMermei, SeabieMobidus,
        SeabieSwordfish, SeabieKraggo, SeabieZoziga, SeabieSeaQueen, SeabieSeahorse, SeabieScuba}},
      {CardAttribute::Aquatic,
       {SeabieFishman, SeabieNasiAqua, SeabieWaterExplorer, SeabieAnglerPuff, SeabieSnipper, SeabieMermei,
        SeabieMobidus, SeabieSwordfish, SeabieKraggo, SeabieZoziga, SeabieSeaQueen, SeabieSeahorse}},
      {CardAttribute::Assassin, {EggyTarvubis, EggyScarabAssassin, SeabieSwordfish}},
      {CardAttribute::Food,
       {FrdChef, NeuPizzaBoy, MsiaTehTariker, MsiaNasiLemakTosser, MsiaDurianBoy, MsiaBoss, MsiaABCSupport,
        MsiaMusangKing, MsiaSirRojak, HawaiiPizzaBoi, SeabieKraggo}},
      {CardAttribute::Summons,
       {HawaiiAenjinearCatapult, HawaiiAenjinearCannon, HawaiiAenjinearShield, EggyMummyLvOne, EggyMummyLvTwo,
        EggyMummyLvThree, EggyScarabMelee, EggyScarabRange, EggyPillar, SeabieDavyBonesGhost}},
  };
  return pairs;
}

}  // namespace

const CardSet& CardAttributes::GetSet(CardAttribute attribute) { return AttributePairs().at(attribute); }

std::vector<CardAttribute> CardAttributes::GetAttributesOf(CardId id) {
  std::vector<CardAttribute> attributes;
  for (const auto& [attribute, cards] : AttributePairs())
    if (cards.contains(id)) attributes.push_back(attribute);
  return attributes;
}

bool CardAttributes::IsMummy(CardId id) { return GetSet(CardAttribute::Mummy).contains(id); }
bool CardAttributes::IsPizza(CardId id) { return GetSet(CardAttribute::Pizza).contains(id); }
bool CardAttributes::IsSkorWithFire(CardId id) { return GetSet(CardAttribute::Fire).contains(id); }
bool CardAttributes::IsSkorWithWater(CardId id) { return GetSet(CardAttribute::Water).contains(id); }
bool CardAttributes::IsAquatic(CardId id) { return GetSet(CardAttribute::Aquatic).contains(id); }
bool CardAttributes::IsAssassin(CardId id) { return GetSet(CardAttribute::Assassin).contains(id); }
bool CardAttributes::IsSkorWithFood(CardId id) { return GetSet(CardAttribute::Food).contains(id); }
bool CardAttributes::IsSummons(CardId id) { return GetSet(CardAttribute::Summons).contains(id); }
