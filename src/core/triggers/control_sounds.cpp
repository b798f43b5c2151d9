#include "core/triggers/control_sounds.h"

#include "core/shell/audio_manager.h"
#include "core/triggers/swipe_invoke.h"
#include "core/triggers/toggle_some.h"
#include "engine/widgets/button.h"
#include "engine/widgets/toggle.h"

namespace {

template <class... Args>
void SoundAt(Event<Args...>& event, AudioId sound) {
  event.Add([sound](Args...) { AudioManager::PlayAudio(sound); });
}

}  // namespace

void PlayGenericButtonClickSound(Button& button, AudioId audioId) { SoundAt(button.Clicked, audioId); }
void PlayGenericButtonTapped(Button& button) { SoundAt(button.Clicked, AudioId::SFX_GenericButtonPress); }
void PlayGenericSwipeSound(SwipeInvoke& swipe) { SoundAt(swipe.AnySwipe, AudioId::SFX_GenericSwipe); }
void PlayGenericToggleSomeSound(ToggleSome& toggle) { SoundAt(toggle.onToggle, AudioId::SFX_GenericButtonPress); }
void PlayGenericToggleSound(Toggle& toggle) { SoundAt(toggle.Changed, AudioId::SFX_GenericButtonPress); }
