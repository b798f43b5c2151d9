#pragma once

#include <vector>

#include "engine/base/named_enum.h"
#include "engine/scene/component.h"
#include "engine/scene/single.h"

NAMED_ENUM(PerformanceId, FullPerformance = 0, BatterySave)

// The settings of this device: applied at the start and at every change, and kept.
class SettingsManager : public Component, public Single<SettingsManager> {
 public:
  void Awake() override;
  void Start() override;
  void OnAppQuitting() override;

  void SetPerformance(PerformanceId id);
  void SetMusic(bool isOn);
  void SetSFX(bool isOn);

  // In pixels; 0 is the whole monitor.
  void SetWindowWidth(int pixels);
  // Those that fit on the monitor, the whole of it last.
  static std::vector<int> WindowWidths();

  PerformanceId CurrentPerformanceId() const { return performance; }
  bool CurrentMusicState() const { return hasMusic; }
  bool CurrentSFXState() const { return hasEffects; }
  int CurrentWindowWidth() const;

 private:
  static constexpr int SmallestWindowWidth = 1280;
  void Resize(int pixels);

  PerformanceId performance = PerformanceId::FullPerformance;
  bool hasMusic = true;
  bool hasEffects = true;
  int windowWidth = SmallestWindowWidth;  // As it was last chosen here.
};
