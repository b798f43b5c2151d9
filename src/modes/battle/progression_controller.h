#pragma once

#include "engine/base/event.h"
#include "records/number/number.h"

// What the wave bar on top of a battle shows. The mode drives it; the bar draws all of it whenever it changes.
class ProgressionController {
 public:
  void SetProgress(const Number& current, const Number& max);
  void InitWavePlots(int count) { Set(wavePlotCount, count); }
  void SetWaveNumber(int value) { Set(waveNumber, value); }
  void SetStageNumber(int value, bool nextIsBoss);
  void SetHealthBarActive(bool active) { Set(healthBarActive, active); }
  void SetBossFightEffect(bool active) { Set(bossFightEffect, active); }

  float Fill() const { return fill; }  // 0 to 1. Without a maximum it stays as it was.
  int WavePlotCount() const { return wavePlotCount; }
  int WaveNumber() const { return waveNumber; }  // So many dots are lit.
  int StageNumber() const { return stageNumber; }
  bool HasBossTooth() const { return bossTooth; }
  bool IsHealthBarActive() const { return healthBarActive; }
  bool HasBossFightEffect() const { return bossFightEffect; }

  Event<> Changed;
  Event<> StageChanged;  // The new number slides in over the old one.

 private:
  template <class T>
  void Set(T& value, T newValue) {
    if (value == newValue) return;
    value = newValue;
    Changed.Raise();
  }

  float fill = 0;
  int wavePlotCount = 0;
  int waveNumber = 0;
  int stageNumber = 0;
  bool bossTooth = false;
  bool healthBarActive = false;
  bool bossFightEffect = false;
};
