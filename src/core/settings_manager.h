#pragma once

#include "engine/component.h"
#include "engine/single.h"
#include "records/scene_ids.h"

// The settings of this device: applied at the start and at every change, and kept.
class SettingsManager : public Component, public Single<SettingsManager> {
 public:
  void Awake() override;
  void Start() override;

  void SetPerformance(PerformanceId id);
  void SetMusic(bool isOn);
  void SetSFX(bool isOn);

  PerformanceId CurrentPerformanceId() const { return performance; }
  bool CurrentMusicState() const { return hasMusic; }
  bool CurrentSFXState() const { return hasEffects; }

 private:
  PerformanceId performance = PerformanceId::FullPerformance;
  bool hasMusic = true;
  bool hasEffects = true;
};
