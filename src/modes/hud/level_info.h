#pragma once

#include <array>
#include <map>

#include "engine/base/event.h"
#include "engine/scene/node.h"
#include "records/ids/endless_ids.h"
#include "records/number/number.h"

class BattleSheet;
class Bump;
class Button;
class GameplayPVE;
class IncrementingNumberText;
class IncrementingText;
class Label;
class Slider;

// Where the brains are spent: every share level strengthens cards or taps, as the player likes.
class LevelInfo : public Component {
 public:
  static constexpr int LevelBoostMultipleValue = 10;
  enum Stat { DamagePerSecond, BoardHealth, TapDamage, TapCrit, TapCritDamage, ArtifactLevels, CardCopies, StatCount };

  struct Parts {
    Ref<Label> level, available;
    Ref<Bump> disc;
    Ref<Node> sparkles;
    Ref<Node> tooFewBrains;  // Stands in the place of `available`.
    Ref<Slider> progress;
    std::map<LevelBoostType, Ref<IncrementingText>> boosts;
    std::vector<Ref<Button>> levelBoostButtons;
    std::array<Ref<Label>, StatCount> stats;
    Ref<IncrementingNumberText> tapDamage;  // Counts in its label of the stats.
  };
  LevelInfo(GameplayPVE& battle, BattleSheet& page);

  void Awake() override;
  void Update(float seconds) override;

  void SetCurrentValue(const Number& brains);
  void SetTargetValue(const Number& price);
  void SetCurrentLevel(int value, bool directSet);  // A level that was bought is celebrated.

  void OpenThis();
  void CloseThis();
  void OnLevelBoostClicked(LevelBoostType type) { Buy(type, 1); }
  void OnLevelBoostMultipleClicked(LevelBoostType type) { Buy(type, LevelBoostMultipleValue); }
  void SetAllLevelBoostButtonState(bool active);

  Parts parts;
  Ref<Button> btnLevelUpAttackOne, btnClose;
  Event<> UIOpened;

 private:
  bool IsSeen() const;
  void OnOpened();
  void Buy(LevelBoostType type, int levels);
  void OnBrainsValueModified();
  void UpdateLevelBoostInfo();
  void OnTapStatsModified();
  void ShowBoardStats();

  Ref<GameplayPVE> mode;
  Ref<BattleSheet> sheet;
  Number currentValue, targetValue;
  float statsTimer = 0;
};
