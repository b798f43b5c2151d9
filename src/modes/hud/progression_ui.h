#pragma once

#include "engine/scene/node.h"
#include "records/ids/card_kinds.h"
#include "records/number/number.h"

class Animator;
class Bump;
class Image;
class RollingText;
class Slider;
struct ProgressionDelta;

// The bar on top of a battle: a dot for each wave, the enemies' health, and at its ends either the stage and the next
// one or the face of the boss. It pops up as soon as it has a wave or health to show.
class ProgressionUI : public Component {
 public:
  struct Parts {
    Ref<Node> top;  // All of it.
    Ref<Node> bar, tooth, fightGlow, dots;
    Ref<Slider> health;
    Ref<Node> stageIndicators;
    Ref<RollingText> stage, next;
    Ref<Bump> stageDisc;
    Ref<Animator> nextStageBall;  // Flies from the next stage to the present one.
    Ref<Node> portrait;           // Stands in for the stages.
    Ref<Image> face;
  };
  explicit ProgressionUI(Parts p) : parts(std::move(p)) {}

  void Awake() override { Refresh(); }
  void Update(float seconds) override;

  void InitWavePlots(int count);
  void SetWaveNumber(int value) { Set(waveNumber, value); }  // So many dots are lit.
  void SetStageNumber(int value, bool nextIsBoss);
  void SetBoss(CardId id);  // Of a battle without stages.
  void SetPortrait(std::string_view picture);
  void SetMaxValue(const Number& value) { maxValue = value; }
  void OnProgressChanged(const ProgressionDelta& delta);

  void SetHealthBarActive(bool active) { Set(hasHealthBar, active); }
  void SetBossTooth(bool active) { parts.tooth->SetShown(active); }
  void SetBossFightEffect(bool active) { parts.fightGlow->SetShown(active); }
  void SetStageIndicator(bool active) { Set(allowsStages, active); }
  void SetProgressTopUIState(bool active) { parts.top->SetShown(active); }

  bool IsSeen() const { return parts.bar->IsShown(); }
  int WaveNumber() const { return waveNumber; }
  float Fill() const { return fill; }  // 0 to 1. Without a maximum it stays as it was.
  int PercentLeft() const;             // 0 only when nothing is left.

 private:
  struct Dot {
    Ref<Image> image;
    Ref<Bump> bump;
    bool isLit = false;
  };

  template <class T>
  void Set(T& value, T newValue) {
    if (std::exchange(value, newValue) != newValue) Refresh();
  }
  void Refresh();
  static void Light(Dot& dot, bool isLit);

  Parts parts;
  std::vector<Dot> dots;
  Number maxValue;
  float fill = 0;
  int waveNumber = 0;
  int stageNumber = 0;
  bool hasHealthBar = false;
  bool allowsStages = true;
};
