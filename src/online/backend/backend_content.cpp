#include "online/backend/backend_content.h"

#include "cards/catalogue/card_factory.h"
#include "cards/catalogue/card_identity.h"
#include "cards/rewards/reward.h"
#include "core/texts/text_names.h"
#include "core/texts/wx_localization.h"
#include "engine/tables/table.h"

namespace {

std::vector<int> ValuesOf(const Reward& reward) {
  if (reward.kind == RewardKind::Card) return {ToInt(reward.card), reward.count};
  if (reward.kind == RewardKind::Artifact) return {ToInt(reward.artifact), reward.count};
  return {reward.count};
}

std::vector<GiftRow> ReadGifts(const std::vector<TableRow>& rows) {
  std::vector<GiftRow> gifts;
  for (const TableRow& row : rows) {
    const std::optional<Reward> reward = ReadReward(row);
    const auto type = row.Enum<InboxGiftType>("type");
    if (!reward || type == InboxGiftType::None) continue;
    const std::string key = "InboxGift/" + row.Name();
    for (const std::string& text : {key, key + "_desc"}) TextNames().Check(row, row.Name(), text);
    gifts.push_back(
        {row.Name(), WxLocalization::GetValue(key), WxLocalization::GetValue(key + "_desc"), type, ValuesOf(*reward)});
  }
  return gifts;
}

std::vector<RivalCard> ReadRivalCards() {
  std::vector<RivalCard> cards;
  for (const CardDataPair& card : CardFactory::Instance().CardDataPairDict()) {
    if (!CardIdentity::NormalCardPool().contains(card.key)) continue;
    cards.push_back({card.key, card.role, static_cast<int>(card.stats.upgradePoint.upgradePoints.size())});
  }
  return cards;
}

ArenaRules ReadArenaRules(const TableRow& row) {
  ArenaRules rules{.isOpen = row.Bool("isOpen"),
                   .firstRating = row.Int("firstRating", {.least = 0, .most = 9999}),
                   .ratingRange = row.Int("ratingRange", {.least = 0, .most = 999}),
                   .rivalNames = row.Texts("rivalNames"),
                   .cards = ReadRivalCards()};
  rules.rivalCount = row.Int("rivalCount", {.least = 0, .most = static_cast<double>(rules.rivalNames.size())});
  return rules;
}

}  // namespace

BackendContent ReadBackendContent() {
  const Table inbox = ReadAsOneRow("online/inbox.json"), arena = ReadAsOneRow("online/arena.json");
  return {ReadGifts(inbox[0].Rows("welcome")), ReadGifts(inbox[0].Rows("weekly")), ReadArenaRules(arena[0])};
}
