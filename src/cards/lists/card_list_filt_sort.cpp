/*
 * Compares, sorts, filters and searches lists of card ids, looking up each card's data in the
 * catalogue. The comparers return a number below, at or above 0, and the sorts put the lowest
 * first. Sorting changes the given list in place, while filters and searches return a new one and
 * leave their source alone. A search takes the text word by word, and each word looks only through
 * what the words before it have found.
 */
#include "cards/lists/card_list_filt_sort.h"

#include <algorithm>
#include <cctype>
#include <sstream>

#include "cards/catalogue/card_attributes.h"
#include "cards/catalogue/card_factory.h"
#include "cards/catalogue/card_texts.h"
#include "core/constants/game_constants.h"
#include "core/texts/wx_localization.h"

namespace CardListFiltSort {

namespace {

std::string Lower(std::string_view text) {
  std::string lower(text);
  // The cast matters: std::tolower is undefined for negative values, which the bytes of a name
  // beyond ASCII can have where char is signed.
  for (char& c : lower) c = static_cast<char>(std::tolower(static_cast<unsigned char>(c)));
  return lower;
}

const CardDataPair& DataOf(CardId id) {
  // A card missing from the catalogue is compared and filtered by these default values, so callers
  // need no check for null.
  static const CardDataPair unknown;
  const CardDataPair* card = CardFactory::Instance().Find(id);
  return card ? *card : unknown;
}

// -1 for a card that is not in the catalogue.
int PlaceOf(CardId id) {
  const CardDataPair* card = CardFactory::Instance().Find(id);
  // Rows lie one after the other in memory, so the distance from the first one is the row's index.
  return card ? static_cast<int>(card - CardFactory::Instance().CardDataPairDict().data()) : -1;
}

template <class T>
int Compare(T x, T y, int onTie = 0) {
  // Uses only the less-than operator. `onTie` is an argument, so it has been worked out already
  // even when the values differ.
  return x < y ? -1 : y < x ? 1 : onTie;
}

template <class T>
int CompareStat(CardId x, CardId y, T CardStats::*stat) {
  // Equal values fall back on rarity and then on the row in the catalogue.
  return Compare(DataOf(x).stats.*stat, DataOf(y).stats.*stat, CompareOrderForSameStat(x, y));
}

int CompareAttackTime(CardId x, CardId y) {
  return Compare(DataOf(x).stats.baseAttackTime, DataOf(y).stats.baseAttackTime);
}

template <class Comparator>
void Sort(CardList& list, Comparator compare) {
  // The sort is stable: cards that compare as 0 keep the order they had in the list.
  std::ranges::stable_sort(list, [&](CardId x, CardId y) { return compare(x, y) < 0; });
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
    // Only the name is lowered here, so `word` has to come in lower case, as
    // SearchCardsWithKeyword provides it.
    if (Lower(name) == word) return static_cast<Enum>(value);
  }
  return std::nullopt;
}

// What its details call it: "Mythic", "Fighter", "Summoned".
bool ShowsWord(CardId id, const std::string& word) {
  std::vector<std::string> shown = {CardTexts::GetRoleName(id)};
  const std::string_view rarityTerm = GameConstants::GetRarityTerm(DataOf(id).rarity);
  // The rarity is compared in the player's language here; its name in the code is matched by
  // SearchWord.
  if (!rarityTerm.empty()) shown.push_back(WxLocalization::GetValue(rarityTerm));
  for (const CardAttribute attribute : CardAttributes::GetAttributesOf(id)) {
    shown.push_back(CardTexts::GetAttributeName(attribute));
  }
  // The whole label has to match, apart from case: "myth" doesn't find "Mythic". A label with a
  // space in it is never found, since a word has none.
  return std::ranges::count(shown, word, Lower) > 0;
}

CardList SearchWord(const std::string& word, const CardList& from) {
  const auto isOf = [](Gender gender) { return [gender](CardId id) { return DataOf(id).gender == gender; }; };
  // These two words ask for the gender alone and return early, so a card whose name happens to
  // contain "male" isn't added.
  if (word == "male") return Filter(from, isOf(Gender::Male));
  if (word == "female") return Filter(from, isOf(Gender::Female));

  CardList found;
  const auto add = [&](const auto& cards) {
    // Factions and attributes bring in their cards from the whole catalogue. Only those in `from`
    // are kept, or a second word would widen the result instead of narrowing it.
    std::ranges::copy_if(cards, std::back_inserter(found), [&](CardId id) { return std::ranges::count(from, id) > 0; });
  };
  // The name goes first because the order of these calls is the order of the result.
  add(Filter(from, [&](CardId id) { return Lower(CardTexts::GetTranslatedName(id)).find(word) != std::string::npos; }));
  if (word == "neutral") add(GetListOfNeutral(from));
  if (word == "friend") add(GetListOfFriend(from));
  if (const auto rarity = Named<CardRarity>(word)) add(GetListOfRarity(*rarity, from));
  if (const auto faction = Named<CardFaction>(word)) add(CardFactory::Instance().FactionData(*faction));
  if (const auto attribute = Named<CardAttribute>(word)) add(CardAttributes::GetSet(*attribute));
  add(Filter(from, [&](CardId id) { return ShowsWord(id, word); }));
  // A card can match in several ways, such as by name and by rarity. Its first place stays, so a
  // match by name keeps its lead.
  return RemoveDuplicateResult(found);
}

}  // namespace

int CompareIndex(CardId x, CardId y) { return Compare(PlaceOf(x), PlaceOf(y)); }
int CompareName(CardId x, CardId y) {
  // Only the sign of this result counts; it can be other than -1, 0 or 1.
  return Lower(CardTexts::GetTranslatedName(x)).compare(Lower(CardTexts::GetTranslatedName(y)));
}
int CompareRarity(CardId x, CardId y) { return Compare(DataOf(x).rarity, DataOf(y).rarity, CompareIndex(x, y)); }
int CompareFaction(CardId x, CardId y) { return Compare(DataOf(x).faction, DataOf(y).faction, CompareIndex(x, y)); }
int CompareOrderForSameStat(CardId x, CardId y) { return CompareRarity(x, y); }
int CompareHealth(CardId x, CardId y) { return CompareStat(x, y, &CardStats::baseHealth); }
int CompareAttack(CardId x, CardId y) { return CompareStat(x, y, &CardStats::baseAttack); }
int CompareCritChance(CardId x, CardId y) { return CompareStat(x, y, &CardStats::baseCritChance); }
int CompareCritDamage(CardId x, CardId y) { return CompareStat(x, y, &CardStats::baseCritDamage); }
int CompareForDeckSort(CardId x, CardId y) {
  // False sorts before true, so the negation puts friends first: a friend against another card
  // compares false with true and gives -1.
  return Compare(!CardIdentity::IsFriend(x), !CardIdentity::IsFriend(y), CompareIndex(x, y));
}

void SortCardListInDefault(CardList& list) { Sort(list, CompareIndex); }
void SortCardListBasedOnName(CardList& list) { Sort(list, CompareName); }
void SortCardListBasedOnRarity(CardList& list) { Sort(list, CompareRarity); }
void SortCardListForDeck(CardList& list) { Sort(list, CompareForDeckSort); }

void SortCardListBasedOnStat(CardList& list, CardUpgradeType stat) {
  switch (stat) {
    case CardUpgradeType::Attack:
      return Sort(list, CompareAttack);
    case CardUpgradeType::Health:
      return Sort(list, CompareHealth);
    case CardUpgradeType::CritChance:
      return Sort(list, CompareCritChance);
    case CardUpgradeType::CritDamage:
      return Sort(list, CompareCritDamage);
    case CardUpgradeType::AttackSpeed:
      return Sort(list, CompareAttackTime);
    // There is no order for this one, so the list stays as it is.
    case CardUpgradeType::PassiveLevel:
      return;
  }
}

void SortCardListBasedOnCount(CardList& list, const CardCounts& counts) {
  const auto countOf = [&](CardId id) {
    const int* count = counts.Find(id);
    // A card without an entry counts as 0 and so comes before one with 2 copies.
    return count ? *count : 0;
  };
  Sort(list, [&](CardId x, CardId y) { return Compare(countOf(x), countOf(y), CompareOrderForSameStat(x, y)); });
}

const CardList& Catalogue() {
  // Built from the catalogue at the first call and kept until the program ends, so the reference
  // can serve as a default argument. Rows added to the catalogue later would not appear in it.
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
  // Text that is empty or only spaces finds nothing, rather than everything.
  if (!(words >> word)) return {};
  // "epic friend" first finds the cards for "epic" and then looks for "friend" among those. Each
  // pass puts its own matches by name first, so the last word has the final say in the order.
  CardList found = SearchWord(word, from);
  while (words >> word) found = SearchWord(word, found);
  return found;
}

CardList RemoveDuplicateResult(const CardList& checkList) {
  CardSet seen;
  CardList once;
  for (const CardId id : checkList) {
    // The insert succeeds only the first time an id comes up, so later copies are dropped and the
    // order stays.
    if (seen.insert(id).second) once.push_back(id);
  }
  return once;
}

}  // namespace CardListFiltSort
