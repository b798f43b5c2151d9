#pragma once

#include <map>
#include <optional>
#include <vector>

#include "cards/catalogue/card_data.h"
#include "cards/catalogue/card_info_stats.h"
#include "cards/catalogue/card_visual.h"
#include "engine/tables/from_tables.h"

// The card catalogue: answers everything that is known about a card before it comes to life on a board. A question
// about a card without a row is logged and answered with `Undefined` or nothing.
class CardFactory : public FromTables<CardFactory> {
 public:
  static CardFactory Load();  // Reads the tables; names what is wrong with them.

  CardFactory(std::vector<CardDataPair> cards, std::vector<CardPackComposerDataPair> drawTables);

  CardFaction GetFaction(CardId id) const;
  CardRole GetRole(CardId id) const;
  const CardInfo* GetInfo(CardId id) const;
  const CardStats* GetBaseStats(CardId id) const;
  std::optional<CardInfoStats> GetCardInfoStats(CardId id, int level) const;
  const CardDataPair* FindOrLog(CardId id, const char* question) const;

  // These ask silently.
  const CardDataPair* Find(CardId id) const;
  CardRarity GetRarity(CardId id) const;
  bool IsRarityOrHigher(CardId id, CardRarity rarity) const;
  const CardUpgradePointPack* GetCardUpgradePointPack(CardId id) const;
  const CardPackComposerDataPair* GetComposerData(CardPackComposerId id) const;

  // Only for cards of the catalogue.
  Gender GetGender(CardId id) const;
  const BuffGig& GetBuffGig(CardId id) const;

  // Pictures, by their names.
  CardVisual GetVisual(CardId id) const;
  CardVisualInit GetCardVisualData(CardId id) const;
  std::string GetCardFrame(CardId id) const;
  std::string GetCardRoleSprite(CardId id) const;
  static std::string GetRarityFrame(CardRarity rarity);
  std::string GetRarityFrame(CardId id) const { return GetRarityFrame(GetRarity(id)); }
  static std::vector<std::string> GetAttributeIcons(CardId id);
  static FactionVisual GetFactionVisual(CardFaction faction);
  static std::string GetCardback(CardbackId id);

  // All cards, and those of one faction, in the order of the table: the order in which lists show them.
  const std::vector<CardDataPair>& CardDataPairDict() const { return cards; }
  const std::vector<CardId>& FactionData(CardFaction faction) const;

 private:
  std::vector<CardDataPair> cards;
  std::vector<CardPackComposerDataPair> drawTables;
  std::map<CardId, size_t> places;
  std::map<CardFaction, std::vector<CardId>> factions;
};
