#pragma once

#include <memory>

#include "engine/base/ref.h"

class PlateController;
class WaveData;
struct CustomWave;

// Makes the waves for one side of the board.
class WaveComposer {
 public:
  virtual ~WaveComposer() = default;

  void Init(PlateController& enemySide);  // Before any wave is asked for.
  virtual std::shared_ptr<WaveData> FetchNormalWaveData(int worldId, int index) const = 0;
  virtual std::shared_ptr<WaveData> FetchBossWaveData(int worldId, int index) const = 0;
  virtual std::shared_ptr<WaveData> GenerateWaveData(int worldId, const CustomWave& script) const = 0;

 protected:
  Ref<PlateController> plateController;
};
