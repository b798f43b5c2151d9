#include "meta/days/daily_reward.h"

#include <algorithm>

#include "cards/catalogue/card_factory.h"
#include "cards/catalogue/card_identity.h"
#include "cards/rewards/gift_popup.h"
#include "core/constants/game_constant_data.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "engine/base/random.h"
#include "engine/draw/picture_names.h"
#include "engine/scene/node.h"
#include "engine/tables/table.h"
#include "records/ids/card_ids.h"

namespace {

constexpr int TopGrade = 3;

void Give(const Reward& reward) { GiftPopup::Instance()->Do(reward, WxLocalization::GetValue("Generic/g_dailylogin")); }

class DailyRewardGem final : public DailyReward {
  void Resolve(const DailyRewardData& data) const override { Give({RewardKind::Gem, data.value}); }
};

class DailyRewardTicket final : public DailyReward {
  void Resolve(const DailyRewardData& data) const override { Give({RewardKind::BossTicket, data.value}); }
};

class DailyRewardBook final : public DailyReward {
  void Resolve(const DailyRewardData& data) const override {
    constexpr RewardKind Books[] = {RewardKind::BookNeutral, RewardKind::BookEpic, RewardKind::BookLegendary,
                                    RewardKind::BookZhuangBi};
    Give({Books[data.grade], data.value});
  }
};

// Copies of one card from the worlds that the player has reached.
class DailyRewardCard final : public DailyReward {
  void Resolve(const DailyRewardData& data) const override {
    constexpr const CardSet& (*Pools[])() = {CardIdentity::CommonCardPool, CardIdentity::RareCardPool,
                                             CardIdentity::EpicCardPool, CardIdentity::LegendaryCardPool};
    std::vector<CardId> pool;
    std::ranges::copy_if(Pools[data.grade](), std::back_inserter(pool), IsUnlocked);
    const CardId card = pool.empty() ? CardId::NeuPizzaBoy : Random::Game().Pick(pool);
    Give({.kind = RewardKind::Card, .count = data.value, .card = card});
  }

  static bool IsUnlocked(CardId card) {
    return Player().Data().maxEndlessIndex >=
           GameConstantData::GetWorldUnlockIndex(CardFactory::Instance().GetFaction(card));
  }
};

template <class Kind>
DailyReward& AddReward(Node& parent) {
  return parent.AddChild("daily reward").Add<Kind>();
}

DailyRewardAssetData::Template TemplateNamed(const std::string& name) {
  if (name == "Gem") return AddReward<DailyRewardGem>;
  if (name == "Ticket") return AddReward<DailyRewardTicket>;
  if (name == "Book") return AddReward<DailyRewardBook>;
  if (name == "Card") return AddReward<DailyRewardCard>;
  return nullptr;
}

void AddAsset(SO_DailyRewardStaticData& table, const TableRow& row) {
  const DailyRewardAssetData asset{row.Enum<DailyRewardType>("type"), PictureNames().Read(row, "icon"),
                                   TemplateNamed(row.Text("template"))};
  if (!asset.addReward) return row.Complain("template", "must be Gem, Ticket, Book or Card");
  if (table.GetAsset(asset.type)) return row.Complain("type", "stands in two rows");
  table.asset.push_back(asset);
}

void AddDay(SO_DailyRewardStaticData& table, const TableRow& row) {
  const DailyRewardData day{row.Enum<DailyRewardType>("type"), row.Int("value", {.most = 9999}), row.Int("grade", 0)};
  if (!table.GetAsset(day.type)) return row.Complain("type", "has no asset");
  if (day.value < 1) return row.Complain("value", "must be 1 or more");
  if (day.grade < 0 || day.grade > TopGrade) return row.Complain("grade", "must be from 0 to 3");
  table.data.push_back(day);
}

}  // namespace

const DailyRewardAssetData* SO_DailyRewardStaticData::GetAsset(DailyRewardType type) const {
  const auto found = std::ranges::find(asset, type, &DailyRewardAssetData::type);
  return found == asset.end() ? nullptr : &*found;
}

SO_DailyRewardStaticData ReadDailyRewards(const TableRow& file) {
  SO_DailyRewardStaticData table;
  for (const TableRow& row : file.Rows("assets")) AddAsset(table, row);
  for (const TableRow& row : file.Rows("days")) AddDay(table, row);
  return table;
}

const SO_DailyRewardStaticData& DailyRewardTable() {
  static const auto table = ReadDailyRewards(ReadAsOneRow("meta/daily_login.json")[0]);
  return table;
}
