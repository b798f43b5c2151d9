#include "cards/catalogue/card_factory.h"

#include <algorithm>

#include "cards/catalogue/card_attributes.h"
#include "cards/catalogue/card_identity.h"
#include "cards/catalogue/card_tables.h"
#include "core/constants/game_resource_format.h"
#include "core/shell/app_debug.h"
#include "engine/tables/table.h"
#include "records/ids/card_ids.h"

namespace {

// "ui/card/frame/3"
template <class Enum>
std::string Numbered(const char* name, Enum value) {
  return std::string(name) + "/" + std::to_string(ToInt(value));
}

}  // namespace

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
  if (!card) AppDebug::LogError(std::string(question) + " id " + ToName(id) + " not found.");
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
          .frame = GetCardFrame(id),
          .role = GetCardRoleSprite(id),
          .rarityFrame = GetRarityFrame(id),
          .ribbon = isFriend ? Numbered("ui/card/ribbon", GetFaction(id)) : "ui/card/ribbon/neutral",
          .isFriend = isFriend};
}

std::string CardFactory::GetCardFrame(CardId id) const {
  return Numbered(CardIdentity::IsFriend(id) ? "ui/card/ground" : "ui/card/ground_neutral", GetFaction(id));
}
std::string CardFactory::GetCardRoleSprite(CardId id) const { return Numbered("icon/roles", GetRole(id)); }
std::string CardFactory::GetRarityFrame(CardRarity rarity) { return Numbered("ui/card/frame", rarity); }

std::vector<std::string> CardFactory::GetAttributeIcons(CardId id) {
  std::vector<std::string> icons;
  for (const CardAttribute attribute : CardAttributes::GetAttributesOf(id)) {
    icons.push_back(Numbered("icon/attributes", attribute));
  }
  return icons;
}

FactionVisual CardFactory::GetFactionVisual(CardFaction faction) {
  if (Instance().FactionData(faction).empty()) {
    AppDebug::LogError("GetFactionFrame not found for " + ToName(faction));
    return {};
  }
  return {.lkFactionName = ToName(faction), .logo = Numbered("icon/factions", faction)};
}

std::string CardFactory::GetCardback(CardbackId id) {
  if (id == CardbackId::NewPlayer) return "ui/card/back";
  if (id == CardbackId::World1) return "ui/card/back_world1";
  AppDebug::LogError("Cardback data not found for " + ToName(id));
  return {};
}

const std::vector<CardId>& CardFactory::FactionData(CardFaction faction) const {
  static const std::vector<CardId> none;
  const auto found = factions.find(faction);
  return found == factions.end() ? none : found->second;
}
