#pragma once

#include <vector>

#include "engine/draw/sprite.h"
#include "engine/text/label.h"
#include "records/stored/date_time.h"

class Animator;
class Button;
class PokerCardsCardSelect;
class PokerCardsUI;
struct PokerCardsData;

// The buttons in the battle from which arcana are cast. It belongs on a node that is always shown.
class ActiveCardSkillPanel : public Component {
 public:
  struct Slot {
    Ref<Button> skillButton;
    Ref<Image> imgSkillIcon, cooldownImage;
    Ref<Label> hoverNameText, hoverDescText, hoverTimeText, miniTimeText;
    bool isCooldown = false;
    bool hasSkill = false;
  };

  explicit ActiveCardSkillPanel(PokerCardsUI& cards);

  void TriggerSkill(int index);
  bool IsOnCooldown(int index) const { return slots.at(static_cast<size_t>(index)).isCooldown; }

  // --- What the owner of the cards tells it
  void AssignButtonSkill(int index, const PokerCardsData& card);  // Not while the slot cools down.
  void DisableButton(int index);
  void UpdateSkillAvailability(int index, bool cooldown, float fillAmount);
  void UpdateTimeleft(int index, TimeSpan timeLeft);

  static std::string FormatTimeLeft(TimeSpan timeLeft);  // "14:22:08"; in the last hour "22:08".

  std::vector<Slot> slots;
  Ref<PokerCardsCardSelect> triggerCardSelect;  // Flies from the button to where its node stands at first.
  Ref<Animator> triggerCardAnimator, cooldownWarningAnimator;
  Ref<Label> cooldownWarningText;

 private:
  Slot& At(int index) { return slots.at(static_cast<size_t>(index)); }
  void WarnOfCooldown(const Slot& slot);
  void ShowCast(const Slot& slot, const PokerCardsData& card);
  Routine ShortCooldown();

  Ref<PokerCardsUI> pokerCardsUi;
  std::optional<Vec2> castPlace;
  bool isInShortCooldown = false;
};
