#include "modes/challenges/challenge_field_effect_ui.h"

#include <algorithm>

#include "core/animated/canvas_group_mator.h"
#include "engine/text/label.h"
#include "modes/challenges/boss_challenge.h"
#include "modes/field_effects/field_effect_factory.h"
#include "modes/field_effects/field_effect_indicator.h"

namespace {

constexpr float IntroductionSeconds = 5;
using enum CanvasGroupMator::TransitionType;

}  // namespace

void ChallengeFieldEffectUI::Awake() {
  for (const size_t row : {0u, 1u}) pools[row].Init(parts.rows[row]->node, parts.indicatorPrefab);
  for (const auto& fade : {parts.rows[0], parts.rows[1], parts.panel, parts.detail}) fade->SetStateDirect(ExitGeneric);
}

void ChallengeFieldEffectUI::Init(BossChallenge& challenge) {
  challenge.FieldEffectsChanged.Add(Bind(*this, &ChallengeFieldEffectUI::OnFieldEffectsListModified));
}

void ChallengeFieldEffectUI::OnFieldEffectsListModified(const std::vector<FieldEffectRuntime>& current,
                                                        const std::vector<FieldEffectRuntime>& next) {
  EffectDetailsHide();
  FieldEffectIndicator::ShowAll(pools[usingId], next,
                                {.show = Bind(*this, &ChallengeFieldEffectUI::EffectDetailsShow),
                                 .hide = Bind(*this, &ChallengeFieldEffectUI::EffectDetailsHide)});
  parts.rows[usingId]->SetState(EnterGeneric);
  usingId = 1 - usingId;
  parts.rows[usingId]->SetState(ExitGeneric);
  parts.panel->SetState(next.empty() ? ExitGeneric : EnterGeneric);

  std::vector<FieldEffectRuntime> news = next;
  std::erase_if(news,
                [&](const auto& effect) { return std::ranges::count(current, effect.id, &FieldEffectRuntime::id); });
  StartRoutine(Introduce(std::move(news)));
}

// Nobody has a hand free in a fight: what is new tells about itself.
Routine ChallengeFieldEffectUI::Introduce(std::vector<FieldEffectRuntime> effects) {
  for (const FieldEffectRuntime& effect : effects) {
    ShowText(effect);
    co_await Seconds(IntroductionSeconds);
  }
  parts.detail->SetState(ExitGeneric);
}

void ChallengeFieldEffectUI::ShowText(FieldEffectRuntime effect) {
  parts.txtEffectShortDescription->SetText(FieldEffectFactory::Instance().Describe(effect));
  parts.detail->SetState(EnterGeneric);
}

void ChallengeFieldEffectUI::EffectDetailsShow(FieldEffectId id, int level) {
  StopRoutines();
  ShowText({id, level});
}

void ChallengeFieldEffectUI::EffectDetailsHide() {
  StopRoutines();
  parts.detail->SetState(ExitGeneric);
}
