#include "cards/lists/card_list_filt_sort.h"

#include <algorithm>
#include <cctype>
#include <sstream>
#include <tuple>

#include "cards/catalogue/card_attributes.h"
#include "cards/catalogue/card_factory.h"
#include "cards/catalogue/card_texts.h"
#include "core/shell/game_constants.h"
#include "core/shell/wx_localization.h"

namespace CardListFiltSort {

namespace {

std::string Lower(std::string_view text) {
  std::string lower(text);
  for (char& c : lower) c = static_cast<char>(std::tolower(static_cast<unsigned char>(c)));
  return lower;
}

const CardDataPair& DataOf(CardId id) {
  static const CardDataPair unknown;
  const CardDataPair* card = CardFactory::Instance().Find(id);
  return card ? *card : unknown;
}

// -1 for a card that is not in the catalogue.
int PlaceOf(CardId id) {
  const CardDataPair* card = CardFactory::Instance().Find(id);
  return card ? static_cast<int>(card - CardFactory::Instance().CardDataPairDict().data()) : -1;
}

// The key of each card is made once, however often it is compared.
template <class KeyOf>
void SortBy(CardList& list, KeyOf keyOf) {
  std::vector<std::pair<decltype(keyOf(CardId{})), CardId>> cards;
  cards.reserve(list.size());
  for (const CardId id : list) cards.emplace_back(keyOf(id), id);
  std::ranges::stable_sort(
      cards, {}, [](const auto& card) -> const auto& { return card.first; });
  std::ranges::transform(cards, list.begin(), [](const auto& card) { return card.second; });
}

template <class ValueOf>
void SortByValue(CardList& list, ValueOf valueOf) {
  SortBy(list, [&](CardId id) {
    const CardDataPair& card = DataOf(id);
    return std::tuple(valueOf(card), card.rarity, PlaceOf(id));
  });
}

template <class Matches>
CardList Filter(const CardList& from, Matches matches) {
  CardList found;
  std::ranges::copy_if(from, std::back_inserter(found), matches);
  return found;
}

// The member whose name is this word, whatever the case.
template <class Enum>
std::optional<Enum> Named(const std::string& word) {
  for (const auto& [value, name] : EnumNames(Enum{})) {
    if (Lower(name) == word) return static_cast<Enum>(value);
  }
  return std::nullopt;
}

bool ShowsWord(CardId id, const std::string& word) {
  const std::string rarityTerm(GameConstants::GetRarityTerm(DataOf(id).rarity));
  return Lower(CardTexts::GetRoleName(id)) == word ||
         (!rarityTerm.empty() && Lower(WxLocalization::GetValue(rarityTerm)) == word);
}

CardList SearchWord(const std::string& word, const CardList& from) {
  const auto isOf = [](Gender gender) { return [gender](CardId id) { return DataOf(id).gender == gender; }; };
  if (word == "male") return Filter(from, isOf(Gender::Male));
  if (word == "female") return Filter(from, isOf(Gender::Female));

  CardList found;
  const auto add = [&](const auto& cards) {
    for (const CardId id : cards) {
      if (std::ranges::count(from, id) && !std::ranges::count(found, id)) found.push_back(id);
    }
  };
  add(Filter(from, [&](CardId id) { return Lower(CardTexts::GetTranslatedName(id)).find(word) != std::string::npos; }));
  if (word == "neutral") add(GetListOfNeutral(from));
  if (word == "friend") add(GetListOfFriend(from));
  if (const auto rarity = Named<CardRarity>(word)) add(GetListOfRarity(*rarity, from));
  if (const auto faction = Named<CardFaction>(word)) add(CardFactory::Instance().FactionData(*faction));
  if (const auto attribute = Named<CardAttribute>(word)) add(CardAttributes::GetSet(*attribute));
  add(Filter(from, [&](CardId id) { return ShowsWord(id, word); }));
  return found;
}

}  // namespace

void SortCardListInDefault(CardList& list) { SortBy(list, PlaceOf); }

void SortCardListBasedOnName(CardList& list) {
  SortBy(list, [](CardId id) { return Lower(CardTexts::GetTranslatedName(id)); });
}

void SortCardListBasedOnRarity(CardList& list) {
  SortByValue(list, [](const CardDataPair& card) { return card.rarity; });
}

void SortCardListBasedOnStat(CardList& list, CardUpgradeType stat) {
  switch (stat) {
    case CardUpgradeType::Attack:
      return SortByValue(list, [](const CardDataPair& card) { return card.stats.baseAttack; });
    case CardUpgradeType::Health:
      return SortByValue(list, [](const CardDataPair& card) { return card.stats.baseHealth; });
    case CardUpgradeType::CritChance:
      return SortByValue(list, [](const CardDataPair& card) { return card.stats.baseCritChance; });
    case CardUpgradeType::CritDamage:
      return SortByValue(list, [](const CardDataPair& card) { return card.stats.baseCritDamage; });
    case CardUpgradeType::AttackSpeed:
      return SortBy(list, [](CardId id) { return DataOf(id).stats.baseAttackTime; });
    case CardUpgradeType::PassiveLevel:
      return;
  }
}

void SortCardListBasedOnCount(CardList& list, const CardCounts& counts) {
  SortByValue(list, [&](const CardDataPair& card) {
    const int* count = counts.Find(card.key);
    return count ? *count : 0;
  });
}

void SortCardListForDeck(CardList& list) {
  SortBy(list, [](CardId id) { return std::pair(!CardIdentity::IsFriend(id), PlaceOf(id)); });
}

const CardList& Catalogue() {
  static const CardList all = [] {
    CardList ids;
    for (const CardDataPair& card : CardFactory::Instance().CardDataPairDict()) ids.push_back(card.key);
    return ids;
  }();
  return all;
}

CardList GetListOfFriend(const CardList& from) { return Filter(from, CardIdentity::IsFriend); }
CardList GetListOfNeutral(const CardList& from) { return Filter(from, CardIdentity::IsNeutral); }
CardList GetListOfFraction(CardFaction faction, const CardList& from) {
  return Filter(from, [=](CardId id) { return DataOf(id).faction == faction; });
}
CardList GetListOfRarity(CardRarity rarity, const CardList& from) {
  return Filter(from, [=](CardId id) { return DataOf(id).rarity == rarity; });
}
CardList GetListOfRole(CardRole role, const CardList& from) {
  return Filter(from, [=](CardId id) { return DataOf(id).role == role; });
}

CardList SearchCardsWithKeyword(std::string_view text, const CardList& from) {
  std::istringstream words{Lower(text)};
  std::string word;
  if (!(words >> word)) return {};
  CardList found = SearchWord(word, from);
  while (words >> word) found = SearchWord(word, found);
  return found;
}

}  // namespace CardListFiltSort
