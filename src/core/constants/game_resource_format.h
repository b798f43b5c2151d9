#pragma once

#include <string>

#include "records/ids/audio_ids.h"
#include "records/ids/card_kinds.h"
#include "records/ids/effect_ids.h"

// The paths of numbered pictures and sounds.
namespace GameResourceFormat {

std::string GetCharacterPrefabString(CardId id);
std::string GetCharacterThumbnailString(CardId id);
std::string GetCharacterCardformString(CardId id);
std::string GetAudioString(AudioId id);
std::string GetEffectString(GameplayEffectType type);
std::string GetUIEffectString(GameplayUIEffectType type);

std::string GetWorldBG(int world);
std::string GetWorldBossBG(int world);
std::string GetEnvironmentEffectNormal(int world);
std::string GetEnvironmentEffectBoss(int world);

}  // namespace GameResourceFormat
