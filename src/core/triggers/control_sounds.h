#pragma once

#include "records/ids/audio_ids.h"

class Button;
class SwipeInvoke;
class Toggle;
class ToggleSome;

// From now on the control is heard whenever it is used.
void PlayGenericButtonClickSound(Button& button, AudioId audioId);
void PlayGenericButtonTapped(Button& button);
void PlayGenericSwipeSound(SwipeInvoke& swipe);
void PlayGenericToggleSomeSound(ToggleSome& toggle);
void PlayGenericToggleSound(Toggle& toggle);
