#include "endless_cards/screen/active_card_skill_panel.h"

#include "core/shell/audio_manager.h"
#include "core/texts/wx_localization.h"
#include "core/util/time_text.h"
#include "endless_cards/poker_cards_data.h"
#include "endless_cards/screen/poker_cards_card_select.h"
#include "endless_cards/screen/poker_cards_ui.h"
#include "engine/base/format.h"
#include "engine/motion/animator.h"
#include "engine/scene/world.h"
#include "engine/widgets/button.h"

namespace {

constexpr std::chrono::hours OneHour{1};
constexpr float ShortCooldownSeconds = 1;
constexpr float FlightSeconds = 0.3f;

void ShowAndPlay(Animator& animator, std::string_view clip) {
  animator.node.Show();
  animator.Play(clip);
}

}  // namespace

ActiveCardSkillPanel::ActiveCardSkillPanel(PokerCardsUI& cards) : pokerCardsUi(cards) {}

void ActiveCardSkillPanel::TriggerSkill(int index) {
  const Slot& slot = At(index);
  if (slot.isCooldown) return WarnOfCooldown(slot);
  if (!slot.hasSkill) return;
  ShowCast(slot, SO_PokerCardsStaticData::Instance().GetData(pokerCardsUi->PlayActiveCard(index)));
  if (!pokerCardsUi->debugNoCooldown) UpdateSkillAvailability(index, true, 1);
  pokerCardsUi->UpdateThis();
  if (!isInShortCooldown) StartRoutine(ShortCooldown());
}

void ActiveCardSkillPanel::WarnOfCooldown(const Slot& slot) {
  const std::string& time = slot.hoverTimeText->Text().empty() ? slot.miniTimeText->Text() : slot.hoverTimeText->Text();
  cooldownWarningText->SetText(
      Format(WxLocalization::GetValue("Generic/g_endlesscards_cooldownwarningmessageformat"), time));
  ShowAndPlay(*cooldownWarningAnimator, "FlyUp");
  AudioManager::PlayAudio(AudioId::SFX_GenericClosePress);
}

void ActiveCardSkillPanel::ShowCast(const Slot& slot, const PokerCardsData& card) {
  Node& flying = triggerCardSelect->node;
  if (!castPlace) castPlace = flying.WorldPosition();
  triggerCardSelect->Set(card);
  ShowAndPlay(*triggerCardAnimator, "Skill Trigger");
  World::Get().tweens.Start(*this, "skill card",
                            Tween<Vec2>{.from = slot.skillButton->node.WorldPosition(),
                                        .to = *castPlace,
                                        .seconds = FlightSeconds,
                                        .easing = Easing::CubicOut,
                                        .step = [&flying](Vec2 place, float) { flying.SetWorldPosition(place); }});
  AudioManager::PlayAudio(card.sound);
}

// After a cast the other skills rest for a moment, so that a slip of the finger does not cost a second one.
Routine ActiveCardSkillPanel::ShortCooldown() {
  std::vector<Slot*> resting;
  for (Slot& slot : slots) {
    if (slot.hasSkill && !slot.isCooldown) resting.push_back(&slot);
  }
  if (resting.empty()) co_return;
  isInShortCooldown = true;
  for (const Slot* slot : resting) slot->skillButton->SetInteractable(false);
  const double end = World::Get().Now() + ShortCooldownSeconds;
  while (World::Get().Now() < end) {
    const auto share = static_cast<float>((end - World::Get().Now()) / ShortCooldownSeconds);
    for (const Slot* slot : resting) slot->cooldownImage->amount = share;
    co_await NextFrame();
  }
  for (const Slot* slot : resting) {
    slot->skillButton->SetInteractable(slot->hasSkill);
    slot->cooldownImage->amount = slot->isCooldown ? 1 : 0;
  }
  isInShortCooldown = false;
}

void ActiveCardSkillPanel::AssignButtonSkill(int index, const PokerCardsData& card) {
  Slot& slot = At(index);
  if (slot.isCooldown) return;
  slot.hasSkill = true;
  slot.imgSkillIcon->SetPicture(card.IconSprite());
  slot.hoverNameText->SetText(card.Name());
  slot.hoverDescText->SetText(card.Description());
  slot.skillButton->node.Rename(card.Name());
  slot.skillButton->node.Show();
  slot.skillButton->SetInteractable(true);
}

// The empty slot lies below it.
void ActiveCardSkillPanel::DisableButton(int index) {
  Slot& slot = At(index);
  slot.hasSkill = false;
  slot.skillButton->SetInteractable(false);
  slot.skillButton->node.Hide();
}

void ActiveCardSkillPanel::UpdateSkillAvailability(int index, bool cooldown, float fillAmount) {
  At(index).isCooldown = cooldown;
  At(index).cooldownImage->amount = cooldown ? fillAmount : 0;
}

// Hours stand in the tooltip, the last minutes on the button itself.
void ActiveCardSkillPanel::UpdateTimeleft(int index, TimeSpan timeLeft) {
  const bool isOver = timeLeft <= TimeSpan::zero();
  const std::string time = FormatTimeLeft(timeLeft);
  At(index).hoverTimeText->SetText(isOver ? " " : timeLeft > OneHour ? time : "");
  At(index).miniTimeText->SetText(isOver ? " " : timeLeft > OneHour ? "" : time);
}

std::string ActiveCardSkillPanel::FormatTimeLeft(TimeSpan timeLeft) {
  return timeLeft > OneHour ? HoursText(timeLeft) : MinutesText(timeLeft);
}
