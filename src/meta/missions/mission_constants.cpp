// The kinds of mission. Counters add one at each event; mirrors follow a total of the player's, also downwards.

#include "meta/missions/mission_constants.h"

#include <stdexcept>

#include "artifacts/artifact_controller.h"
#include "board/card/card.h"
#include "board/sides/hand_controller.h"
#include "cards/catalogue/card_identity.h"
#include "cards/catalogue/card_texts.h"
#include "data/player.h"
#include "engine/base/format.h"
#include "meta/missions/target_mission.h"
#include "meta/shops/shop_ui.h"
#include "modes/battle/gameplay_pve.h"
#include "modes/challenges/boss_challenge.h"
#include "modes/challenges/draft/draft_challenge.h"
#include "online/ads/ad_mob_manager.h"
#include "records/ids/endless_constants.h"
#include "tap/tap_controller.h"

namespace {

// --- Mirrors

class CardsMirror : public TargetMission {
 protected:
  using TargetMission::TargetMission;
  // The present total, not the change since the last event. `SetProgress` takes it as it is, so a
  // missed event does no lasting harm.
  virtual int Total(const PlayerDataController& player) const = 0;

 private:
  void Subscribe() override {
    PlayerDataController* player = PlayerDataController::Instance();
    if (!player) return;
    Listen(*player, player->RuntimeCardsDictChanged, Bind(*this, &CardsMirror::OnCardsDictChanged));
    // Takes over the total at once: what the player gathered before this subscription raises no
    // event any more.
    OnCardsDictChanged();
  }
  void OnCardsDictChanged() { SetProgress(Total(Player())); }
};

class Mission_000010_CollectCards final : public CardsMirror {
  int Total(const PlayerDataController& player) const override { return player.TotalCardCount(); }
};

class Mission_000030_CollectUniqueCards final : public CardsMirror {
 public:
  Mission_000030_CollectUniqueCards() : CardsMirror(Tell::OnChange) {}

 private:
  int Total(const PlayerDataController& player) const override { return player.TotalUniqueCards(); }
};

// Here the table's value is a card's id and not an amount. A row with the value 37 asks for one
// copy of card 37.
class Mission_009000_AcquireCard final : public CardsMirror {
 public:
  Mission_009000_AcquireCard() : CardsMirror(Tell::OnChange) {}

  void Generate(const std::vector<double>& values) override {
    TargetMission::Generate(values);
    targetCard = static_cast<CardId>(static_cast<int>(values[0]));
    // Set after the base's `Generate`, so that 1 stands whatever the base made of the card's id.
    target = 1;
  }
  std::string GetDescription(const std::string& format) const override {
    // The text gets the card's name, since the target of 1 would tell the player nothing.
    return Format(format, CardTexts::GetTranslatedName(targetCard));
  }

 private:
  int Total(const PlayerDataController& player) const override { return player.CardOwnCount(targetCard); }

  CardId targetCard = NoCard;
};

class Mission_000020_TotalArtifactLevel final : public TargetMission {
  void Subscribe() override {
    ArtifactController* artifacts = ArtifactController::Instance();
    if (!artifacts) return;
    Listen(*artifacts, artifacts->ArtifactModified,
           Bind(*this, &Mission_000020_TotalArtifactLevel::OnArtifactsDictChanged));
    OnArtifactsDictChanged();
  }
  // Needs no check for null: it runs from `Subscribe`, which has just made one, or from an event
  // of the controller itself.
  void OnArtifactsDictChanged() { SetProgress(ArtifactController::Instance()->TotalArtifactsLevel()); }
};

// The table gives an index of the endless run, which `StageIndex` turns into a stage. The player's
// best index goes through the same conversion, so that target and progress are in one unit.
// Changing it in one place only would shift the goal.
class Mission_009200_ReachStage final : public TargetMission {
 public:
  Mission_009200_ReachStage() : TargetMission(Tell::OnChange) {}

  void Generate(const std::vector<double>& values) override {
    TargetMission::Generate(values);
    target = EndlessConstants::StageIndex(static_cast<int>(values[0]));
  }

 private:
  void Subscribe() override {
    PlayerDataController* player = PlayerDataController::Instance();
    if (!player) return;
    Listen(*player, player->RuntimeMaxEndlessIndexChanged,
           Bind(*this, &Mission_009200_ReachStage::MaxEndlessIndexChanged));
    MaxEndlessIndexChanged();
  }
  void MaxEndlessIndexChanged() { SetProgress(EndlessConstants::StageIndex(Player().Data().maxEndlessIndex)); }
};

// --- Counters of what happens anywhere

class Mission_000040_WatchRewardedAds final : public TargetMission {
 public:
  Mission_000040_WatchRewardedAds() : TargetMission(Tell::OnChange) {}

 private:
  // Without an ad manager the mission listens to nothing and stays where it is.
  void Subscribe() override {
    if (AdMobManager* ads = AdMobManager::Instance()) Listen(*ads, ads->RewardedAdsWatchComplete, Counting());
  }
};
using Mission_010020_WatchAds = Mission_000040_WatchRewardedAds;

class Mission_010010_UpgradeArtifacts final : public TargetMission {
  void Subscribe() override {
    if (auto* artifacts = ArtifactController::Instance()) Listen(*artifacts, artifacts->ArtifactUpgraded, Counting());
  }
};

// Elsewhere the first argument of `Listen` is the object that holds the event. `CardPackPurchased`
// is reached through the class, so the mission passes itself.
class Mission_010015_PurchaseCardPack final : public TargetMission {
  void Subscribe() override { Listen(*this, ShopUI::CardPackPurchased, Counting()); }  // The event has no owner.
};

// --- Counters of what happens in a battle

class Mission_000000_TotalKillNeutrals final : public TargetMission {
  // `EnemyKilled` hands over the card, so the handler can filter. Outside a battle there is no
  // mode, and the mission simply doesn't listen.
  void Subscribe() override {
    GameplayPVE* mode = GameplayPVE::Instance();
    if (mode) Listen(*mode, mode->EnemyKilled, Bind(*this, &Mission_000000_TotalKillNeutrals::OnEnemyKilled));
  }
  void OnEnemyKilled(Card& card) {
    // Other kills leave the progress alone.
    if (CardIdentity::IsNeutral(card.Id())) CountOne();
  }
};
using Mission_010000_KillNeutrals = Mission_000000_TotalKillNeutrals;

class Mission_010005_CompleteBossChallenge final : public TargetMission {
  void Subscribe() override {
    // `dynamic_cast` of a null pointer gives null, so the check below covers both no battle and a
    // battle of another mode.
    auto* challenge = dynamic_cast<BossChallenge*>(GameplayPVE::Instance());
    // A draft shares the rules of a boss challenge, but is none.
    if (!challenge || dynamic_cast<DraftChallenge*>(challenge)) return;
    Listen(*challenge, challenge->ChallengeCompleted, Counting());
  }
};

class Mission_010025_PlayCards final : public TargetMission {
  void Subscribe() override {
    const GameplayPVE* mode = GameplayPVE::Instance();
    if (!mode) return;
    // The hand is dereferenced without a check, so the mode's parts must be in place before
    // missions subscribe in a battle.
    HandController& hand = *mode->Parts().hand;
    Listen(hand, hand.CardPlacedOnPlate, Bind(*this, &Mission_010025_PlayCards::OnCardPlayed));
  }
  void OnCardPlayed() { CountOne(); }
};

class Mission_010030_TapCount final : public TargetMission {
  void Subscribe() override {
    const GameplayPVE* mode = GameplayPVE::Instance();
    // As with the hand, the tap part must already exist when there is a mode.
    if (mode) Listen(*mode->Parts().tap, mode->Parts().tap->OnPlayerTap, Counting());
  }
};

class Mission_010035_ClearWave final : public TargetMission {
  void Subscribe() override {
    if (GameplayPVE* mode = GameplayPVE::Instance()) Listen(*mode, mode->WaveCleared, Counting());
  }
};

// Gives each class a plain function of one signature, so that `Kinds` can hold them all as
// pointers in a constexpr table.
template <class Kind>
std::shared_ptr<MissionRuntime> Make() {
  return std::make_shared<Kind>();
}

// Both ends of the id range belong to it. A kind stays out of the daily draw unless its entry says
// otherwise.
struct Kind {
  int firstId, lastId;
  std::shared_ptr<MissionRuntime> (*make)();
  bool isDrawnDaily = false;
};
// Ties ranges of ids to classes. The first match wins, so ranges must not overlap, and an id in a
// gap, such as 10004, belongs to no kind. Widening a range marked as daily also widens the pool,
// and `ReadDailyMissions` then complains until the table has rows for the new ids. Card packs,
// 10015 to 10017, can be made but are not drawn daily.
constexpr Kind Kinds[] = {
    {0, 9, Make<Mission_000000_TotalKillNeutrals>},
    {10, 19, Make<Mission_000010_CollectCards>},
    {20, 29, Make<Mission_000020_TotalArtifactLevel>},
    {30, 39, Make<Mission_000030_CollectUniqueCards>},
    {40, 49, Make<Mission_000040_WatchRewardedAds>},
    {9000, 9005, Make<Mission_009000_AcquireCard>},
    {9200, 9210, Make<Mission_009200_ReachStage>},
    {10000, 10003, Make<Mission_010000_KillNeutrals>, true},
    {10005, 10008, Make<Mission_010005_CompleteBossChallenge>, true},
    {10010, 10012, Make<Mission_010010_UpgradeArtifacts>, true},
    {10015, 10017, Make<Mission_010015_PurchaseCardPack>},
    {10020, 10023, Make<Mission_010020_WatchAds>, true},
    {10025, 10028, Make<Mission_010025_PlayCards>, true},
    {10030, 10033, Make<Mission_010030_TapCount>, true},
    {10035, 10038, Make<Mission_010035_ClearWave>, true},
};

}  // namespace

// Goes through the ranges in order: 10021 passes over the entries before 10020 to 10023 and gets
// the class for watched ads, which also serves 40 to 49.
std::shared_ptr<MissionRuntime> MissionConstants::EnumToClass(MissionId id) {
  for (const Kind& kind : Kinds) {
    if (ToInt(id) < kind.firstId || ToInt(id) > kind.lastId) continue;
    const std::shared_ptr<MissionRuntime> mission = kind.make();
    // One class serves many ids, so the mission can only learn its own here.
    mission->id = id;
    return mission;
  }
  throw std::logic_error("There is no kind of mission for " + ToName(id));
}

// Built on the first call and kept from then on, so the reference stays valid. The ranges marked
// as daily give 27 ids, for instance four from 10000 to 10003.
const std::vector<MissionId>& MissionConstants::DailyMissionPool() {
  static const std::vector<MissionId> pool = [] {
    std::vector<MissionId> ids;
    for (const Kind& kind : Kinds) {
      // `isDrawnDaily` stands in the loop's condition, so a kind without it adds nothing.
      for (int id = kind.firstId; kind.isDrawnDaily && id <= kind.lastId; ++id) ids.push_back(MissionId{id});
    }
    return ids;
  }();
  return pool;
}
