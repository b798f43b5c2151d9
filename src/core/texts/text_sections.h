#pragma once

// The sections whose terms come from tables: GetValue(CharName + card.lkCharName).
namespace WxLocalization {

inline constexpr const char* Generic = "Generic/";
inline constexpr const char* AchievementDesc = "AchievementDesc/";
inline constexpr const char* ArtifactName = "ArtifactName/";
inline constexpr const char* ArtifactDesc = "ArtifactDesc/";
inline constexpr const char* CharName = "CharName/";
inline constexpr const char* FactionName = "FactionName/";
inline constexpr const char* CardPassiveDesc = "CardPassiveDesc/";
inline constexpr const char* UpgradePassiveDesc = "UpgradePassiveDesc/";
inline constexpr const char* UpgradePointDesc = "UpgradePointDesc/";
inline constexpr const char* ChallengeTitle = "ChallengeTitle/";
inline constexpr const char* DailyMissionDesc = "DailyMissionDesc/";
inline constexpr const char* TCUName = "TCUName/";
inline constexpr const char* TCUDesc = "TCUDesc/";
inline constexpr const char* TCUAdditionalInfo = "TCUAdditionalInfo/";
inline constexpr const char* FieldEffectDescription = "FieldEffectDescription/";
inline constexpr const char* Tutorial = "Tutorial/";
inline constexpr const char* EndlessCardName = "EndlessCardName/";
inline constexpr const char* EndlessCardDescription = "EndlessCardDescription/";

}  // namespace WxLocalization
