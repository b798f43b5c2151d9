#pragma once

#include <array>
#include <map>

#include "engine/base/event.h"
#include "engine/scene/node.h"
#include "records/ids/endless_ids.h"

class BattleSheet;
class Bump;
class Button;
class GameplayPVE;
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
  };
  LevelInfo(GameplayPVE& battle, BattleSheet& page);

  void Awake() override;
  void Update(float seconds) override;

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
  void OnLeveledUp();
  void Buy(LevelBoostType type, int levels);
  void Refresh();
  void ShowStats();

  Ref<GameplayPVE> mode;
  Ref<BattleSheet> sheet;
  float statsTimer = 0;
};
