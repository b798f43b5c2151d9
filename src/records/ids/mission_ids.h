#pragma once

#include "engine/base/named_enum.h"

// Achievements lie below 10000, daily missions (DM_) above.
NAMED_ENUM(
    MissionId, TotalKillNeutralsTierOne = 0, TotalKillNeutralsTierTwo, TotalKillNeutralsTierThree,
    TotalKillNeutralsTierFour, TotalKillNeutralsTierFive, TotalKillNeutralsTierSix, TotalKillNeutralsTierSeven,
    TotalKillNeutralsTierEight, TotalKillNeutralsTierNine, TotalKillNeutralsTierTen,
    // Cards collected
    CollectCardsTierOne = 10, CollectCardsTierTwo, CollectCardsTierThree, CollectCardsTierFour, CollectCardsTierFive,
    CollectCardsTierSix, CollectCardsTierSeven, CollectCardsTierEight, CollectCardsTierNine, CollectCardsTierTen,
    // Artifact levels
    TotalArtifactLevelTierOne = 20, TotalArtifactLevelTierTwo, TotalArtifactLevelTierThree, TotalArtifactLevelTierFour,
    TotalArtifactLevelTierFive, TotalArtifactLevelTierSix, TotalArtifactLevelTierSeven, TotalArtifactLevelTierEight,
    TotalArtifactLevelTierNine, TotalArtifactLevelTierTen,
    // Different cards
    CollectUniqueCardsTierOne = 30, CollectUniqueCardsTierTwo, CollectUniqueCardsTierThree, CollectUniqueCardsTierFour,
    CollectUniqueCardsTierFive, CollectUniqueCardsTierSix, CollectUniqueCardsTierSeven, CollectUniqueCardsTierEight,
    CollectUniqueCardsTierNine, CollectUniqueCardsTierTen,
    // Ads
    WatchRewardedAdsTierOne = 40, WatchRewardedAdsTierTwo, WatchRewardedAdsTierThree, WatchRewardedAdsTierFour,
    WatchRewardedAdsTierFive, WatchRewardedAdsTierSix, WatchRewardedAdsTierSeven, WatchRewardedAdsTierEight,
    WatchRewardedAdsTierNine, WatchRewardedAdsTierTen,
    // Bosses
    AcquireBossCardKerisGor = 9000, AcquireBossCardTarvubis, AcquireBossCardPele, AcquireBossCardOsiris,
    AcquireBossCardZoziga, AcquireBossCardSeaQueen,
    // Stages
    ReachStage50 = 9200, ReachStage100, ReachStage200, ReachStage350, ReachStage500, ReachStage750, ReachStage1000,
    ReachStage1300, ReachStage1700, ReachStage2200, ReachStage2800,
    // Daily missions
    DM_KillNeutralsTierOne = 10000, DM_KillNeutralsTierTwo, DM_KillNeutralsTierThree, DM_KillNeutralsTierFour,
    DM_CompleteBossChallengeTierOne = 10005, DM_CompleteBossChallengeTierTwo, DM_CompleteBossChallengeTierThree,
    DM_CompleteBossChallengeTierFour, DM_UpgradeArtifactsTierOne = 10010, DM_UpgradeArtifactsTierTwo,
    DM_UpgradeArtifactsTierThree, DM_PurchaseCardPackTierOne = 10015, DM_PurchaseCardPackTierTwo,
    DM_PurchaseCardPackTierThree, DM_WatchAdsTierOne = 10020, DM_WatchAdsTierTwo, DM_WatchAdsTierThree,
    DM_WatchAdsTierFour, DM_PlayCardsTierOne = 10025, DM_PlayCardsTierTwo, DM_PlayCardsTierThree, DM_PlayCardsTierFour,
    DM_TapCountTierOne = 10030, DM_TapCountTierTwo, DM_TapCountTierThree, DM_TapCountTierFour,
    DM_ClearWaveTierOne = 10035, DM_ClearWaveTierTwo, DM_ClearWaveTierThree, DM_ClearWaveTierFour, Undefined = 4222222)

NAMED_ENUM(MissionRewardType, None = 0, Idea, Gem, Card, Artifact, BookNeutral, BookEpic, BookLegendary, BookZhuangBi,
           PizzaSlice)
