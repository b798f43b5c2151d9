#include "cards/catalogue/card_factory.h"

#include <algorithm>

#include "cards/catalogue/card_identity.h"
#include "cards/catalogue/card_tables.h"
#include "core/shell/game_resource_format.h"
#include "engine/base/log.h"
#include "engine/base/table.h"

namespace {

// "ui/card/frame/3"
template <class Enum>
std::string Numbered(const char* name, Enum value) {
  return std::string(name) + "/" + std::to_string(ToInt(value));
}

}  // namespace

const CardFactory& CardFactory::Instance() {
  static const CardFactory instance = Load();
  return instance;
}

CardFactory CardFactory::Load() {
  return {ReadCards(ReadTable("cards/stats.json", "card"), ReadTable("cards/skills.json", "card"),
                    ReadTable("cards/level_steps.json", "name")),
          ReadDrawTables(ReadTable("cards/draw_tables.json"))};
}

CardFactory::CardFactory(std::vector<CardDataPair> allCards, std::vector<CardPackComposerDataPair> allDrawTables)
    : cards(std::move(allCards)), drawTables(std::move(allDrawTables)) {
  for (const CardDataPair& card : cards) {
    places.emplace(card.key, places.size());
    factions[card.faction].push_back(card.key);
  }
}

const CardDataPair* CardFactory::Find(CardId id) const {
  const auto place = places.find(id);
  return place == places.end() ? nullptr : &cards[place->second];
}

const CardDataPair* CardFactory::FindOrLog(CardId id, const char* question) const {
  const CardDataPair* card = Find(id);
  if (!card) LogWarning(std::string(question) + " id " + ToName(id) + " not found.");
  return card;
}

CardFaction CardFactory::GetFaction(CardId id) const {
  const CardDataPair* card = FindOrLog(id, "GetFaction");
  return card ? card->faction : CardFaction::Undefined;
}

CardRole CardFactory::GetRole(CardId id) const {
  const CardDataPair* card = FindOrLog(id, "GetRole");
  return card ? card->role : CardRole::Undefined;
}

const CardInfo* CardFactory::GetInfo(CardId id) const {
  const CardDataPair* card = FindOrLog(id, "GetInfo");
  return card ? &card->info : nullptr;
}

const CardStats* CardFactory::GetBaseStats(CardId id) const {
  const CardDataPair* card = FindOrLog(id, "GetStats");
  return card ? &card->stats : nullptr;
}

std::optional<CardInfoStats> CardFactory::GetCardInfoStats(CardId id, int level) const {
  const CardDataPair* card = FindOrLog(id, "CardInfoStats");
  return card ? std::optional(CardInfoStats(card->stats, level)) : std::nullopt;
}

CardRarity CardFactory::GetRarity(CardId id) const {
  const CardDataPair* card = Find(id);
  return card ? card->rarity : CardRarity::Undefined;
}

bool CardFactory::IsRarityOrHigher(CardId id, CardRarity rarity) const {
  const CardDataPair* card = Find(id);
  return card && card->rarity >= rarity;
}

const CardUpgradePointPack* CardFactory::GetCardUpgradePointPack(CardId id) const {
  const CardDataPair* card = Find(id);
  return card ? &card->stats.upgradePoint : nullptr;
}

const CardPackComposerDataPair* CardFactory::GetComposerData(CardPackComposerId id) const {
  const auto table = std::ranges::find(drawTables, id, &CardPackComposerDataPair::composerId);
  return table == drawTables.end() ? nullptr : &*table;
}

Gender CardFactory::GetGender(CardId id) const { return cards[places.at(id)].gender; }

const BuffGig& CardFactory::GetBuffGig(CardId id) const { return cards[places.at(id)].stats.buff; }

CardVisual CardFactory::GetVisual(CardId id) const {
  return {.cardForm = GameResourceFormat::GetCharacterCardformString(id),
          .thumbnail = GameResourceFormat::GetCharacterThumbnailString(id)};
}

CardVisualInit CardFactory::GetCardVisualData(CardId id) const {
  const bool isFriend = CardIdentity::IsFriend(id);
  return {.cardForm = GetVisual(id).cardForm,
          .frame = Numbered("ui/card/ground", GetFaction(id)),
          .role = Numbered("icon/roles", GetRole(id)),
          .rarityFrame = Numbered("ui/card/frame", GetRarity(id)),
          .ribbon = isFriend ? Numbered("ui/card/ribbon", GetFaction(id)) : "ui/card/ribbon/neutral",
          .isFriend = isFriend};
}

const std::vector<CardId>& CardFactory::FactionData(CardFaction faction) const {
  static const std::vector<CardId> none;
  const auto found = factions.find(faction);
  return found == factions.end() ? none : found->second;
}
