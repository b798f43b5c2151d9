#include "tutorials/backstory.h"

#include "core/shell/audio_manager.h"
#include "engine/scene/world.h"

namespace {

constexpr float NextWait = 0.45f, EndgameFirstWait = 0.3f, FadeSeconds = 1;

}  // namespace

void Backstory::LoadAssets() {
  for (const char* sheet : {"backstory/page1", "backstory/page2"}) loadSheet(*panelParent, sheet);
  for (const auto& picture : panelParent->Children()) picture->Hide();
}

void Backstory::StartShow() {
  shownCount = 0;
  refCanvas->Show();
  Next();
}

void Backstory::Next() {
  if (shownCount == panelParent->Children().size()) return Endgame();
  panelParent->Children()[shownCount++]->Show();
  AudioManager::PlayAudio(AudioId::SFX_PanelTurnPage);
  StartRoutine(OfferNext());
}

void Backstory::ReadOn() {
  if (refNext->IsShown()) Next();
}

void Backstory::Endgame() {
  StopRoutines();
  refNext->Hide();
  StartRoutine(FadeOut());
}

Routine Backstory::OfferNext() {
  refNext->Hide();
  co_await Seconds(NextWait);
  refNext->Show();
}

Routine Backstory::FadeOut() {
  refWhiteEverything->Show();
  co_await Seconds(EndgameFirstWait);
  panelParent->Hide();
  refGround->Hide();
  const double start = World::Get().Now();
  for (double gone = 0; gone < FadeSeconds; gone = World::Get().Now() - start) {
    refCanvas->alpha = 1 - static_cast<float>(gone / FadeSeconds);
    co_await NextFrame();
  }
  node.Destroy();
}
