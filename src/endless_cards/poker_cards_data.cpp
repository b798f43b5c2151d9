#include "endless_cards/poker_cards_data.h"

#include <algorithm>
#include <stdexcept>

#include "core/texts/text_names.h"
#include "core/texts/text_sections.h"
#include "core/texts/wx_localization.h"
#include "endless_cards/poker_cards_runtime.h"
#include "engine/base/format.h"
#include "engine/tables/table.h"

using namespace PokerCardsConstant;

namespace {

constexpr int MostSuitOffers = 3, MostSlots = 3;  // What the screen has room for.
constexpr double LargestValue = 10'000;           // They are percentages, seconds and counts.

std::vector<PokerCardsId> IdsBetween(PokerCardsId first, PokerCardsId end) {
  std::vector<PokerCardsId> ids;
  for (int id = ToInt(first); id < ToInt(end); ++id) ids.push_back(static_cast<PokerCardsId>(id));
  return ids;
}

std::vector<double> ReadValues(const TableRow& row, PokerCardsId id) {
  std::vector<double> values = row.Numbers("values", {.least = 0, .most = LargestValue});
  const size_t needed = EnumToClass(id)->ValueCount();
  if (values.size() < needed) row.Complain("values", Format("needs {0} numbers", needed));
  return values;
}

PokerCardsData ReadCard(const TableRow& row, PokerCardsId id) {
  return {.id = id,
          .flower = row.Enum<PokerCardsFlowerType>("flower"),
          .number = IsSuitCard(id) ? row.Text("number") : "",
          .lk_pkName = TextNames(WxLocalization::EndlessCardName).Read(row, "name"),
          .lk_pkdesc = TextNames(WxLocalization::EndlessCardDescription).Read(row, "description"),
          .sound = IsArcanum(id) ? row.Enum<AudioId>("sound") : AudioId::Undefined,
          .values = ReadValues(row, id)};
}

}  // namespace

const std::vector<PokerCardsId>& PokerCardsConstant::SuitCards() {
  static const auto ids = IdsBetween(PokerCardsId::DiamondAce, PokerCardsId::NumberFinal);
  return ids;
}

const std::vector<PokerCardsId>& PokerCardsConstant::Arcana() {
  static const auto ids = IdsBetween(PokerCardsId::XXIIFool, PokerCardsId::MajorFinal);
  return ids;
}

std::string PokerCardsData::Name() const {
  return WxLocalization::GetValue(WxLocalization::EndlessCardName + lk_pkName);
}

std::string PokerCardsData::Description() const {
  return EnumToClass(id)->InitData(values).GetDesc(
      WxLocalization::GetValue(WxLocalization::EndlessCardDescription + lk_pkdesc));
}

std::string PokerCardsData::FlowerSprite() const {
  constexpr const char* Symbols[] = {"icon/ui/diamonds", "icon/ui/clubs", "icon/ui/hearts", "icon/ui/spades"};
  return flower < PokerCardsFlowerType::Major ? Symbols[ToInt(flower)] : "";
}

std::string PokerCardsData::FrameSprite() const {
  return IsArcanum(id) ? IconSprite() + "/picture" : "ui/suit-card/bright";
}

std::string PokerCardsData::IconSprite() const { return Format("icon/arcana/{0}", ToInt(id)); }

const SO_PokerCardsStaticData& SO_PokerCardsStaticData::Instance() {
  static const SO_PokerCardsStaticData table(ReadAsOneRow("modes/endless_cards.json")[0]);
  return table;
}

SO_PokerCardsStaticData::SO_PokerCardsStaticData(const TableRow& file)
    : playerLevelPerSelect(file.Int("playerLevelPerSelect", {.least = 1, .most = 1000})),
      cardSelectMaxCount(file.Int("cardSelectMaxCount", {.least = 1, .most = MostSuitOffers})),
      skillSelectMaxCount(file.Int("skillSelectMaxCount", {.least = 1, .most = MostSlots})) {
  const auto hasRow = [this](PokerCardsId id) { return std::ranges::count(numberData, id, &PokerCardsData::id) > 0; };
  for (const TableRow& row : file.Rows("cards")) {
    const auto id = row.Enum<PokerCardsId>("id");
    if (!IsCard(id) || hasRow(id)) {
      row.Complain("id", "is no card, or stands in two rows");
    } else {
      numberData.push_back(ReadCard(row, id));
    }
  }
  for (const PokerCardsId id : IdsBetween(PokerCardsId::DiamondAce, PokerCardsId::MajorFinal)) {
    if (!IsCard(id) || hasRow(id)) continue;
    file.Complain("cards", Format("has no row for {0}, using one without numbers", ToName(id)));
    numberData.push_back({.id = id});
  }
}

const PokerCardsData& SO_PokerCardsStaticData::GetData(PokerCardsId id) const {
  const auto row = std::ranges::find(numberData, id, &PokerCardsData::id);
  if (row == numberData.end()) throw std::out_of_range(Format("There is no endless card {0}", ToInt(id)));
  return *row;
}
