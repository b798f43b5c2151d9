#pragma once

#include "core/util/object_pool.h"
#include "modes/challenges/custom_wave_data.h"

class Button;
class CardThumbnail;
class Image;
class Label;

// The card of one fight that costs tickets: what awaits the player there, what it pays, and the way in.
class ChallengeSelection : public Component {
 public:
  void Init(const SO_CustomWaveData& challenge, Callback<> select);              // As it is for the player now.
  void SetBanner(const SO_CustomWaveData& challenge) { showBanner(challenge); }  // Its own, or else its world.
  void SetChallengeInfo(const std::string& challengeInfo);
  void SetFirstClearReward(const std::vector<FirstTimeClearReward>& rewards);
  void SetFirstClearRewardState(bool value) { refFirstClear->SetShown(value); }
  void SetSufficientState(bool value);
  void SetLockState(bool value);
  void Go();

  Ref<Label> txtTitle, txtMinorTitle, txtDescription, txtCost, txtChallengeInfo, txtFirstClearReward;
  Ref<Label> txtEffectDetails;    // In a bubble of its own.
  Ref<Label> txtFirstClearCards;  // Their number, on their picture.
  Ref<CardThumbnail> firstClearCard;
  Ref<Button> btnGo;
  Ref<Node> refLocked, refFirstClear, refNoEffects;
  Callback<const SO_CustomWaveData&> showBanner;
  Callback<const std::vector<Reward>&, bool> showBooks;  // And whether a card may drop in their place.
  ObjectPoolController effectPool;                       // Of FieldEffectIndicator.

 private:
  void SetFieldEffects(const std::vector<FieldEffectsPair>& effects);
  void SetBooks(const std::vector<CustomWaveReward>& drops);
  void EffectDetailsShow(FieldEffectId id, int level);
  void EffectDetailsHide();

  Callback<> onSelect;
  bool isLocked = false;
  bool isSufficientCost = false;
};

// Takes the tickets for a fight that is about to be entered. False when they are too few, which the player is told, or
// when he is on his way already.
[[nodiscard]] bool PayForChallenge(const SO_CustomWaveData& challenge);
