/*
 * Reads the kinds of chest from a table once and hands out the same list from then on. Each row is
 * checked while it is read, so that the controller and the tiles can use ranges, limits and draw
 * tables without checking again. The order of the rows is part of the contract, since the random
 * choice of a kind walks them from the rarest down.
 */
#include "meta/chests/battle_chest_data.h"

#include <algorithm>

#include "cards/catalogue/card_factory.h"
#include "engine/tables/table.h"

namespace {

constexpr int SecondsADay = 24 * 3600;  // The countdown shows no days.

// Accepts two ordered ends that are not below least. With a least of 1, [2, 5] is taken as it is,
// while [0, 3] is complained about and becomes 1 to 1. The upper limit keeps both ends within an
// int.
RangeInt ReadRange(const TableRow& row, std::string_view field, int least = 0) {
  const std::vector<double> ends = row.Numbers(field, {.most = 1'000'000});
  if (ends.size() == 2 && least <= ends[0] && ends[0] <= ends[1]) {
    return {static_cast<int>(ends[0]), static_cast<int>(ends[1])};
  }
  row.Complain(field, "must be [least, most], from " + std::to_string(least) + " on");
  return {least, least};
}

BattleChestDrops ReadDrops(const TableRow& chest) {
  const TableRow row = chest.Row("drops"), copies = chest.Row("cardCopies");
  BattleChestDrops drops{.ticket = ReadRange(row, "BossTicket"),
                         .pizza = ReadRange(row, "PizzaSlice"),
                         .bookNeutral = ReadRange(row, "BookNeutral"),
                         .bookEpic = ReadRange(row, "BookEpic"),
                         .bookLegendary = ReadRange(row, "BookLegendary"),
                         .cardDrops = {},
                         .cardDropComposerId = chest.Enum<CardPackComposerId>("composerId")};
  for (int value = 0; value < ToInt(CardRarity::Count); ++value) {
    const auto rarity = static_cast<CardRarity>(value);
    // At least one copy, so a drawn card is not removed from the contents as an empty reward.
    drops.cardDrops.push_back({rarity, ReadRange(copies, ToName(rarity), 1)});
  }
  // DrawCard dereferences this composer's data without a check, so a missing one has to be found
  // here.
  if (!CardFactory::Instance().GetComposerData(drops.cardDropComposerId))
    chest.Refuse("composerId", "has no draw table");
  return drops;
}

std::vector<BattleChestContentData> ReadKinds(const Table& table) {
  std::vector<BattleChestContentData> kinds;
  for (const TableRow& row : table) {
    const auto id = row.Enum<BattleChestId>("id");
    kinds.push_back({.id = id,
                     .lkName = "g_chest_" + ToName(id),
                     .secondsToActive = row.Int("secondsToActive", {.least = 0, .most = SecondsADay - 1}),
                     .maxValue = row.Int("maxValue", {.least = 1, .most = 1'000'000}),
                     .createChance = row.Double("createChance", {.least = 0, .most = 100}),
                     .drops = ReadDrops(row)});
  }
  using enum BattleChestId;
  // Compares length as well as order, so a missing, doubled or swapped kind is refused.
  if (!std::ranges::equal(kinds, std::array{ZhuangBi, Legendary, Epic, Rare, Common}, {},
                          &BattleChestContentData::id)) {
    table.Refuse("must list the five kinds from the rarest to the most common");
  }
  return kinds;
}

}  // namespace

const std::vector<BattleChestContentData>& BattleChestKinds() {
  // Built on the first call and not changed afterwards, so references and pointers into it stay
  // valid while chests come and go.
  static const std::vector<BattleChestContentData> kinds = ReadKinds(ReadTable("meta/chests.json", "id"));
  return kinds;
}

// Null for an id that the table does not list; the controller uses that to recognise broken stored
// chests.
const BattleChestContentData* FindBattleChestKind(BattleChestId id) {
  const auto found = std::ranges::find(BattleChestKinds(), id, &BattleChestContentData::id);
  return found == BattleChestKinds().end() ? nullptr : &*found;
}
