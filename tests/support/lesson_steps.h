#pragma once

#include <functional>
#include <set>

#include "data/player.h"
#include "engine/text/label.h"
#include "modes/ad_dog/ads_dawg.h"
#include "modes/endless/endless_gameplay.h"
#include "modes/waves/generic_wave_composer.h"
#include "robot/pupil.h"
#include "tutorials/scripts/scripts.h"
#include "tutorials/tutorial_manager.h"

namespace lesson_steps {

inline int Progress() { return Player().Data().tutorialIndex; }

// The whole text that is being said, or the objective. Empty while the player is left to himself.
inline std::string Step() {
  const TutorialManager* lesson = TutorialManager::Instance();
  if (!lesson) return {};
  const std::string arrow = lesson->PointedAt() ? " with an arrow" : "";
  if (lesson->refTextBox->IsShown()) return lesson->CurrentText() + arrow;
  return (lesson->refObjective->IsShown() ? lesson->txtObjectiveLabel->Text() : "") + arrow;
}

// Most of a run is waves between its lessons. These tests begin the same lessons many times, and skip those waves.
inline void SkipWaves() {
  auto* run = dynamic_cast<EndlessGameplay*>(GameplayPVE::Instance());
  if (!run || !run->IsStarted() || run->Index() < 0 || run->adsDawg->IsRunning() || !Step().empty()) return;
  if (Progress() == TutorialProgress::EndIndex) return;
  const bool isFirstRun = Progress() == TutorialProgress::NewPlayer;
  const std::vector<std::pair<int, int>> gaps =
      isFirstRun ? std::vector{std::pair{0, 17}, {18, 49}} : std::vector{std::pair{0, 49}, {50, 60}, {61, 85}};
  for (const auto& [from, to] : gaps) {
    if (run->Index() < from || run->Index() >= to) continue;
    run->SetHandLevel(GenericWaveComposer::GetLevelIndex(to) + 10, true);
    run->MoveToIndex(to);
  }
}

// Follows the lessons until `isDone`, and calls `visit` once at each of their steps. Returns how many there were.
inline size_t VisitAll(
    const std::function<void()>& visit,
    const std::function<bool()>& isDone = [] { return Progress() == TutorialProgress::EndIndex; }) {
  std::set<std::string> steps;
  const auto look = [&] {
    SkipWaves();
    if (const std::string step = Step(); !step.empty() && steps.insert(step).second) visit();
    return isDone();
  };
  robot::FollowLessonsUntil(look, 8000);
  return steps.size();
}

}  // namespace lesson_steps
