// The skill slots: which arcanum is in which, and how long each rests.

#include "board/effects/gameplay_effects.h"
#include "core/shell/app_debug.h"
#include "core/shell/audio_manager.h"
#include "core/texts/wx_localization.h"
#include "endless_cards/poker_cards_data.h"
#include "endless_cards/screen/active_card_skill_panel.h"
#include "endless_cards/screen/poker_cards_card_select.h"
#include "endless_cards/screen/poker_cards_ui.h"
#include "engine/base/format.h"

namespace {

constexpr float UpdateSeconds = 0.5f;
constexpr const char* ReadyFormat = "<color=#9BFF00>{0}</color>";

}  // namespace

PokerCardsId PokerCardsUI::SkillIn(int slot) const { return skillSelectList.at(static_cast<size_t>(slot))->Id(); }

// --- Choosing

void PokerCardsUI::SkillSlotSelected(int slot) {
  if (!isChoosingSkill) skillSlotSelected = slot;
  SetChoosingSkill(!isChoosingSkill);
}

void PokerCardsUI::OpenToChooseSkill(int slot) {
  OnOpened();
  SelectSelections(ArcanaPage);
  skillSlotSelected = slot;
  SetChoosingSkill(true);
}

void PokerCardsUI::SetChoosingSkill(bool yes) {
  isChoosingSkill = yes;
  chooseSkillBlocker->SetShown(yes);
  for (int slot = 0; const auto& view : skillSelectList) view->SetChosen(slot++ == skillSlotSelected && yes);
  for (const auto& view : activeDeckViewList) view->SetBeckoning(yes && Owns(view->Id()));
}

bool PokerCardsUI::AssignedSkill(int galleryIndex) {
  const PokerCardsId id = PokerCardsConstant::Arcana().at(static_cast<size_t>(galleryIndex));
  for (int slot = 0; slot < SlotCount(); ++slot) {
    if ((slot == skillSlotSelected || SkillIn(slot) == id) && activeCardSkillPanel->IsOnCooldown(slot)) {
      effects::ShowNotice(GameplayUIEffectType::SkillOnCooldownText);
      return false;
    }
  }
  AssignSkill(skillSlotSelected, id);
  AudioManager::PlayAudio(AudioId::SFX_PlayCard);
  return true;
}

void PokerCardsUI::AssignSkill(int slot, PokerCardsId id) {
  if (id == PokerCardsId::Undefined) return ClearSkill(slot);
  for (int other = 0; other < SlotCount(); ++other) {
    if (other != slot && SkillIn(other) == id) ClearSkill(other);
  }
  skillSelectList.at(static_cast<size_t>(slot))->Set(staticData.GetData(id));
  activeCardSkillPanel->AssignButtonSkill(slot, staticData.GetData(id));
  if (!activeCardSkillPanel->IsOnCooldown(slot)) ShowCooldown(slot, {});
}

void PokerCardsUI::ClearSkill(int slot) {
  skillSelectList.at(static_cast<size_t>(slot))->Clear(WxLocalization::GetValue("Generic/g_endlesscards_chooseskill"));
  activeCardSkillPanel->DisableButton(slot);
  ShowCooldown(slot, {});
}

// --- Casting and resting

PokerCardsId PokerCardsUI::PlayActiveCard(int slot) {
  const PokerCardsId id = SkillIn(slot);
  const auto* card = activeRuntimes.Find(id);
  if (!card) throw std::logic_error(Format("The skill slot {0} holds no card to cast", slot));
  // Stamped first: should the cast lead to the run being saved, the cooldown is saved with it.
  skillDTAV.resize(skillSelectList.size());
  skillDTAV[static_cast<size_t>(slot)] = {.time = DateTime::Now()};
  (*card)->Apply();
  return id;
}

Routine PokerCardsUI::UpdateRoutine() {
  for (;;) {
    UpdateThis();
    co_await Seconds(UpdateSeconds);
  }
}

void PokerCardsUI::UpdateThis() {
  for (int slot = 0; DateTimeAndValueClass & stamp : skillDTAV) {
    BringBack(stamp.time);
    if (activeCardSkillPanel->IsOnCooldown(slot))
      ShowCooldown(slot, stamp.time + CooldownTimeForOneSkill - DateTime::Now());
    ++slot;
  }
}

void PokerCardsUI::ShowCooldown(int slot, TimeSpan left) {
  const bool isCooling = left > TimeSpan::zero();
  const float share = std::chrono::duration<float>(left) / CooldownTimeForOneSkill;
  activeCardSkillPanel->UpdateSkillAvailability(slot, isCooling, std::min(share, 1.f));
  activeCardSkillPanel->UpdateTimeleft(slot, left);
  Label& text = *cooldownTexts.at(static_cast<size_t>(slot));
  if (isCooling) return text.SetText(ActiveCardSkillPanel::FormatTimeLeft(left));
  const bool isEmpty = SkillIn(slot) == PokerCardsId::Undefined;
  text.SetText(isEmpty ? " " : Format(ReadyFormat, WxLocalization::GetValue("RunCards/ready")));
}

// Cards first, cooldowns after them: a slot that rests takes no card.
void PokerCardsUI::RestoreSlots(const PokerCardsRawData& data) {
  for (int slot = 0; slot < SlotCount(); ++slot) ClearSkill(slot);
  for (int slot = 0; const PokerCardsId id : data.currentSkills) {
    if (slot < SlotCount() && activeRuntimes.Has(id)) {
      AssignSkill(slot, id);
    } else if (id != PokerCardsId::Undefined) {
      AppDebug::LogWarning(
          Format("The saved run cannot have the endless card {0} in skill slot {1}: skipped", ToInt(id), slot));
    }
    ++slot;
  }
  skillDTAV = data.currentSkillDtavString;
  skillDTAV.resize(skillSelectList.size());
  for (int slot = 0; const DateTimeAndValueClass& stamp : skillDTAV) {
    const bool mayRest = stamp.value == 0 && SkillIn(slot) != PokerCardsId::Undefined;
    activeCardSkillPanel->UpdateSkillAvailability(slot++, mayRest, 0);
  }
  UpdateThis();
}
