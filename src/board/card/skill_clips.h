#pragma once

#include <string_view>

#include "records/ids/card_kinds.h"

class ClipSet;

bool IsSkillClip(std::string_view name);

// Names each card whose skill waits for something that its clips do not send, or does not know what they send: in a
// battle it would do nothing, in silence.
void CheckSkillClips();
void CheckSkillClips(CardId id, const ClipSet& clips);
