#include "core/constants/game_resource_format.h"

#include "engine/base/format.h"

namespace GameResourceFormat {

std::string GetCharacterPrefabString(CardId id) { return Format("charactervisual/prefab/char_{0:000000}", ToInt(id)); }
std::string GetCharacterThumbnailString(CardId id) {
  return Format("charactervisual/thumbnail/thumb_{0:000000}", ToInt(id));
}
std::string GetCharacterCardformString(CardId id) {
  return Format("charactervisual/cardform/card_{0:000000}", ToInt(id));
}
std::string GetAudioString(AudioId id) { return Format("audio/audio_{0:000000}", ToInt(id)); }
std::string GetEffectString(GameplayEffectType type) { return Format("effect/world/effect_w_{0:000000}", ToInt(type)); }
std::string GetUIEffectString(GameplayUIEffectType type) {
  return Format("effect/ui/effect_ui_{0:000000}", ToInt(type));
}

std::string GetWorldBG(int world) { return Format("world/world_{0}/world_bg_{0}", world); }
std::string GetWorldBossBG(int world) { return Format("world/world_{0}/world_bg_boss_{0}", world); }
std::string GetEnvironmentEffectNormal(int world) { return Format("world/world_{0}/enveff_normal_{0}", world); }
std::string GetEnvironmentEffectBoss(int world) { return Format("world/world_{0}/enveff_boss_{0}", world); }

}  // namespace GameResourceFormat
