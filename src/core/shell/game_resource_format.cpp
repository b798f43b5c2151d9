#include "core/shell/game_resource_format.h"

namespace {

// At least six digits.
std::string Numbered(const char* path, int id) {
  const std::string digits = std::to_string(id);
  return path + std::string(digits.size() < 6 ? 6 - digits.size() : 0, '0') + digits;
}

}  // namespace

namespace GameResourceFormat {

std::string GetCharacterThumbnailString(CardId id) { return Numbered("charactervisual/thumbnail/thumb_", ToInt(id)); }
std::string GetCharacterCardformString(CardId id) { return Numbered("charactervisual/cardform/card_", ToInt(id)); }
std::string GetAudioString(AudioId id) { return Numbered("audio/audio_", ToInt(id)); }

}  // namespace GameResourceFormat
