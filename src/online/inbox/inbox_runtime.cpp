/*
 * Turns the cloud's answer into gift records and works out what a gift pays. Reading is strict:
 * one wrong value throws out of the constructor, so there is no half-read list. RewardOfGift holds
 * the rules for the values, and IsBrokenGift builds on it.
 */
#include "online/inbox/inbox_runtime.h"

#include <nlohmann/json.hpp>

#include "cards/catalogue/card_factory.h"
#include "records/ids/card_links.h"

namespace {

using cloud::Entry;

// In a gift, numbers travel as texts too.
const CloudValue& OnlyText(const CloudValue& value) {
  if (!value.is_string())
    throw std::runtime_error(std::string("expected a text in a gift, found ") + value.type_name());
  return value;
}

InboxRuntime ReadGift(const CloudValue& map) {
  const auto text = [&map](const char* key) { return cloud::Text(OnlyText(Entry(map, key))); };
  const std::optional<DateTime> created = DateTime::Parse(text("createdTime"));
  if (!created) throw std::runtime_error("\"createdTime\" is no date and time");
  InboxRuntime gift;
  gift.claimed = cloud::Flag(Entry(map, "claimed"));
  gift.createdTime = *created;
  gift.desc = text("desc");
  gift.giftid = static_cast<InboxGiftType>(cloud::Int(text("giftid")));
  gift.pushid = text("pushid");
  gift.title = text("title");
  for (const CloudValue& value : cloud::List(Entry(map, "giftvalues"))) {
    gift.giftvalues.push_back(cloud::Int(OnlyText(value)));
  }
  return gift;
}

}  // namespace

InboxFunctionData::InboxFunctionData(const CloudValue& gifts) {
  // Null means that there are no gifts, so the list stays empty and nothing is thrown.
  if (gifts.is_null()) return;
  for (const CloudValue& gift : cloud::Map(gifts)) runtimes.push_back(ReadGift(gift));
}

std::optional<Reward> RewardOfGift(InboxGiftType type, const std::vector<int>& values) {
  const std::optional<RewardKind> kind = RewardKindOf(type);
  const bool isCard = kind == RewardKind::Card, isArtifact = kind == RewardKind::Artifact;
  // A card with the values {7, 3} has the id 7 and the amount 3; a kind without an id would read 7
  // as its amount.
  const size_t amountAt = isCard || isArtifact ? 1 : 0;
  // The size is tested before the index is used, and an amount below 1 counts as no reward.
  if (!kind || values.size() <= amountAt || values[amountAt] < 1) return std::nullopt;

  Reward reward{*kind, values[amountAt]};
  if (isCard) reward.card = static_cast<CardId>(values[0]);
  if (isArtifact) reward.artifact = static_cast<ArtifactId>(values[0]);
  // The cast accepts any number, so the id must be looked up before the reward is handed out.
  if (isCard && !CardFactory::Instance().Find(reward.card)) return std::nullopt;
  if (isArtifact && (!IsKnown(reward.artifact) || reward.artifact == ArtifactId::Undefined)) return std::nullopt;
  return reward;
}

bool IsBrokenGift(const InboxRuntime& gift) {
  return RewardKindOf(gift.giftid) && !RewardOfGift(gift.giftid, gift.giftvalues);
}
