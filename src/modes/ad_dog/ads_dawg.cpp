#include "modes/ad_dog/ads_dawg.h"

#include <algorithm>
#include <cmath>

#include "core/shell/audio_manager.h"
#include "engine/base/random.h"
#include "engine/motion/animator.h"
#include "engine/widgets/button.h"

AdsDawg::AdsDawg(const Settings& numbers, Node& visual)
    : settings(numbers),
      originX(node.position.x),
      distanceX(numbers.turningX - originX),
      dawg(visual),
      myAnim(visual.GetInChildren<Animator>()),
      myCollider(visual.GetInChildren<Button>()),
      runChance(numbers.baseRunChance) {
  dawg->Hide();  // Its start comes into view when the battlefield shrinks.
}

void AdsDawg::Update(float seconds) {
  myAnim->speed = isReady ? runSpeed / settings.baseRunSpeed : 0;
  if (!isReady) return;
  if (running) return RunOn(seconds);
  chanceTimer += seconds;
  if (chanceTimer >= settings.chanceInterval) Roll();
}

void AdsDawg::RunOn(float seconds) {
  timer = std::min(timer + seconds * runSpeed, 2 * distanceX);
  node.position.x = originX + distanceX - std::abs(distanceX - timer);
  dawg->scale.x = timer < distanceX ? 1 : -1;
  if (timer >= 2 * distanceX) DeactivateThis();
}

void AdsDawg::Roll() {
  chanceTimer = 0;
  const bool comes = runChance >= static_cast<float>(Random::Game().Int(1, 101));
  runChance = comes ? settings.baseRunChance : runChance + settings.chanceIncrementPerFail;
  if (comes) ComeOut();
}

void AdsDawg::ComeOut() {
  timer = chanceTimer = 0;
  running = true;
  runSpeed = settings.baseRunSpeed;
  dawg->Show();
  myCollider->node.takesPointer = true;
  myAnim->Play(RunAnim);
  CameOut.Raise();
}

void AdsDawg::DeactivateThis() {
  running = false;
  dawg->Hide();
}

void AdsDawg::OnClicked() {
  if (disabledClick || !myCollider->node.takesPointer) return;
  AudioManager::PlayAudio(AudioId::SFX_DogWoof1);
  myCollider->node.takesPointer = false;
  runSpeed = settings.interactedRunSpeed;
  Clicked.Raise();
}
