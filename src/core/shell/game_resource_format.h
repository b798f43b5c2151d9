#pragma once

#include <string>

#include "records/ids/audio_ids.h"
#include "records/ids/card_ids.h"

// The paths of numbered pictures and sounds.
namespace GameResourceFormat {

std::string GetCharacterThumbnailString(CardId id);
std::string GetCharacterCardformString(CardId id);
std::string GetAudioString(AudioId id);

}  // namespace GameResourceFormat
