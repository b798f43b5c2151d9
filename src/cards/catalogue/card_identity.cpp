#include "cards/catalogue/card_identity.h"

#include <map>

#include "cards/catalogue/card_factory.h"
#include "records/ids/card_ids.h"

namespace {

using enum CardId;

// Both ends included.
CardSet Cards(std::initializer_list<std::pair<CardId, CardId>> ranges) {
  CardSet cards;
  for (const auto& [first, last] : ranges)
    for (int id = ToInt(first); id <= ToInt(last); ++id) cards.insert(static_cast<CardId>(id));
  return cards;
}

CardSet Without(CardSet cards, const CardSet& removed) {
  std::erase_if(cards, [&](CardId id) { return removed.contains(id); });
  return cards;
}

const std::map<CardType, CardSet>& CardData() {
  static const CardSet friends = Cards({{FrdFisherman, FrdLalaZai},
                                        {MsiaBoss, MsiaBoss},
                                        {MsiaIban, MsiaWarlock},
                                        {HawaiiDrumFlamer, HawaiiAenjinear},
                                        {EggyPtah, EggyScarabAssassin},
                                        {SeabieAnglerPuff, SeabieScuba}});
  static const std::map<CardType, CardSet> cardData = {
      {CardType::Friend, friends},
      {CardType::Neutral, Cards({{NeuPizzaBoy, NeuPizzaBoy},
                                 {MsiaSlipperAuntie, MsiaTehTariker},
                                 {MsiaAngpauBoy, MsiaDurianBoy},
                                 {EggyPillar, EggyScarabMelee},
                                 {HawaiiFiredancer, HawaiiAenjinearShield},
                                 {SeabieNasiAqua, SeabieFakeMermaid}})},
      {CardType::Boss, Without(friends, {SeabieDavyBones, SeabieDavyBonesGhost})},
      {CardType::Undropable,
       {MsiaKerisGor, MsiaWarlock, HawaiiPele, HawaiiPeleTransformed, HawaiiAenjinear, HawaiiAenjinearCatapult,
        HawaiiAenjinearCannon, HawaiiAenjinearShield, EggyTarvubis, EggyOsiris, EggyPillar, EggyMummyLvOne,
        EggyMummyLvTwo, EggyMummyLvThree, EggyScarabRange, EggyScarabMelee, SeabieSeaQueen, SeabieZoziga,
        SeabieDavyBonesGhost}},
  };
  return cardData;
}

CardSet NormalCardsOf(CardRarity rarity) {
  CardSet cards = CardIdentity::NormalCardPool();
  std::erase_if(cards, [&](CardId id) { return CardFactory::Instance().GetRarity(id) != rarity; });
  return cards;
}

}  // namespace

bool CardIdentity::IsFriend(CardId id) { return IsSameType(id, CardType::Friend); }
bool CardIdentity::IsNeutral(CardId id) { return IsSameType(id, CardType::Neutral); }
bool CardIdentity::IsBoss(CardId id) { return IsSameType(id, CardType::Boss); }
bool CardIdentity::IsUndropable(CardId id) { return IsSameType(id, CardType::Undropable); }

bool CardIdentity::IsSameType(CardId id, CardType type) {
  const auto cards = CardData().find(type);
  return cards != CardData().end() && cards->second.contains(id);
}

std::set<CardType> CardIdentity::GetType(CardId id) {
  std::set<CardType> types;
  for (const auto& [type, cards] : CardData())
    if (cards.contains(id)) types.insert(type);
  return types.empty() ? std::set{CardType::Undefined} : types;
}

std::vector<CardId> CardIdentity::GetFriendList() {
  const CardSet& friends = CardData().at(CardType::Friend);
  return {friends.begin(), friends.end()};
}

const CardSet& CardIdentity::NormalCardPool() {
  static const CardSet pool = [] {
    CardSet cards = CardData().at(CardType::Neutral);
    cards.merge(CardSet(CardData().at(CardType::Friend)));
    return Without(cards, CardData().at(CardType::Undropable));
  }();
  return pool;
}

std::vector<CardId> CardIdentity::GetNormalPool() { return {NormalCardPool().begin(), NormalCardPool().end()}; }

const CardSet& CardIdentity::CommonCardPool() {
  static const CardSet pool = NormalCardsOf(CardRarity::Common);
  return pool;
}
const CardSet& CardIdentity::RareCardPool() {
  static const CardSet pool = NormalCardsOf(CardRarity::Rare);
  return pool;
}
const CardSet& CardIdentity::EpicCardPool() {
  static const CardSet pool = NormalCardsOf(CardRarity::Epic);
  return pool;
}
const CardSet& CardIdentity::LegendaryCardPool() {
  static const CardSet pool = NormalCardsOf(CardRarity::Legendary);
  return pool;
}
