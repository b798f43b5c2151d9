#include "cards/rewards/reward.h"

#include "cards/catalogue/card_texts.h"
#include "core/constants/game_constants.h"
#include "core/texts/text_sections.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "data/player_numbers.h"
#include "engine/tables/table.h"
#include "records/ids/card_ids.h"

namespace {

void GrantArtifact(PlayerDataController& player, ArtifactId id, int level) {
  const int* owned = player.Data().artifactsDict.Find(id);
  if (level <= (owned ? *owned : 0)) return;
  if (AddArtifactHook()) return AddArtifactHook()(id, level);
  player.Data().artifactsDict[id] = level;
  player.SaveArtifactsDict();
}

}  // namespace

void GrantReward(const Reward& reward) {
  PlayerDataController& player = Player();
  if (reward.kind == RewardKind::Card) return player.AddCard(reward.card, reward.count);
  if (reward.kind == RewardKind::Artifact) return GrantArtifact(player, reward.artifact, reward.count);
  (void)player.AddTo(NumberOf(reward.kind).value, reward.count);  // Adding is never refused.
}

int BalanceOf(RewardKind kind) { return Player().Data().*NumberOf(kind).value; }

Event<int>& BalanceChanged(RewardKind kind) { return Player().*NumberOf(kind).changed; }

Callback<ArtifactId, int>& AddArtifactHook() {
  static Callback<ArtifactId, int> hook;
  return hook;
}

std::string RewardIcon(const Reward& reward) {
  if (reward.kind == RewardKind::Artifact) return "icon/artifacts/" + std::to_string(ToInt(reward.artifact));
  return std::string(reward.kind == RewardKind::Card ? GameConstants::CardIcon : NumberOf(reward.kind).icon);
}

std::string RewardName(const Reward& reward) {
  if (reward.kind == RewardKind::Card) return CardTexts::GetTranslatedName(reward.card);
  const std::string ownName = WxLocalization::ArtifactName + ToName(reward.artifact);
  const bool hasOwnName = reward.kind == RewardKind::Artifact && WxLocalization::Has(ownName);
  return WxLocalization::GetValue(hasOwnName ? ownName : "RewardName/" + ToName(reward.kind));
}

std::string RewardCountText(const Reward& reward) {
  return reward.kind == RewardKind::Artifact ? "" : "x" + std::to_string(reward.count);
}

std::optional<RewardKind> RewardKindNamed(std::string_view name) {
  if (name == "Ticket") return RewardKind::BossTicket;  // Of the login days.
  for (const auto& [kind, kindName] : EnumNames(RewardKind{})) {
    if (kindName == name) return static_cast<RewardKind>(kind);
  }
  return std::nullopt;
}

std::optional<Reward> ReadReward(const TableRow& row) {
  constexpr Limits Amounts{.most = 1'000'000'000};
  const std::optional<RewardKind> kind = RewardKindNamed(row.Text("type"));
  if (!kind) {
    row.Complain("type", "is nothing that can be given");
    return std::nullopt;
  }
  const bool isCard = kind == RewardKind::Card, isArtifact = kind == RewardKind::Artifact;
  const char* amount = isArtifact ? "level" : "count";
  const Reward reward{.kind = *kind,
                      .count = isCard || isArtifact ? row.Int(amount, Amounts, 1) : row.Int(amount, Amounts),
                      .card = isCard ? row.Enum<CardId>("card") : NoCard,
                      .artifact = isArtifact ? row.Enum<ArtifactId>("artifact") : ArtifactId::Undefined};
  if (reward.count < 1) row.Complain(amount, "must be 1 or more");
  const bool isUnknown = (isCard && reward.card == NoCard) || (isArtifact && reward.artifact == ArtifactId::Undefined);
  if (reward.count < 1 || isUnknown) return std::nullopt;
  return reward;
}
