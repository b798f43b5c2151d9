#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/ref.h"
#include "records/ids/player_ids.h"

class EndlessGameplay;

// A pet in the endless run. No pet does anything yet: these are the hooks for one that will.
class PetRuntime {
 public:
  virtual ~PetRuntime() = default;

  PetRuntime& InitData(std::vector<double> numbers);
  virtual void Apply();  // Does nothing outside the endless run.
  virtual void ApplyThis() {}
  virtual void Remove() {}
  virtual std::string GetDesc(const std::string& descFormat) const;

  static void Fields(auto& /*record*/, auto /*field*/) {}  // Nothing of it is stored.

  int id = 0;
  std::vector<double> values;

 protected:
  Ref<EndlessGameplay> endlessGameplay;
};

namespace PetConstants {

// Throws std::logic_error: no pet has a class yet.
std::unique_ptr<PetRuntime> EnumToClass(PetId id);

}  // namespace PetConstants
