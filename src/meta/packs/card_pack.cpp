#include "meta/packs/card_pack.h"

#include "cards/catalogue/card_factory.h"
#include "cards/rewards/card_pack_reward_composer.h"
#include "core/texts/wx_localization.h"
#include "engine/tables/table.h"
#include "records/ids/card_ids.h"

const std::string& CardPack::Name() const { return WxLocalization::GetValue("PackName/" + ToName(cardPackId)); }

std::vector<CardId> CardPack::Pool() const {
  return CardPackRewardComposer::GetPool(includeFactions, includeCards, excludeCards);
}

const CardPackComposerDataPair& CardPack::Rates() const { return *CardFactory::Instance().GetComposerData(composerId); }

double CardPack::Chance(CardRarity rarity, CardRarity minimum) const {
  return CardPackRewardComposer::GetChance(rarity, Pool(), minimum, Rates());
}

std::optional<CardPack> ReadCardPack(const TableRow& row) {
  const auto cards = [&row](std::string_view field) {
    return row.Has(field) ? row.Enums<CardId>(field) : std::vector<CardId>{};
  };
  const CardPack pack{.cardPackId = row.Enum<CardPackId>("packId"),
                      .composerId = row.Enum<CardPackComposerId>("composerId"),
                      .cardsCount = row.Int("cardsCount", {.least = 1, .most = CardPack::MostCards}),
                      .includeFactions = row.Enums<CardFaction>("includeFactions"),
                      .includeCards = cards("includeCards"),
                      .excludeCards = cards("excludeCards"),
                      .guaranteedRarity = row.Enums<CardRarity>("guaranteedRarity")};
  if (!CardFactory::Instance().GetComposerData(pack.composerId)) {
    row.Complain("composerId", "has no draw table");
    return std::nullopt;
  }
  if (std::ssize(pack.guaranteedRarity) >= pack.cardsCount) {
    row.Complain("cardsCount", "leaves no room for the legendary card of every 20th pack");
    return std::nullopt;
  }
  if (pack.Chance(CardRarity::Legendary) <= 0)
    row.Complain("includeFactions", "have no legendary card for every 20th pack");
  return pack;
}
