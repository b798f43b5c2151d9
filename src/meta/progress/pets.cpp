/*
 * Keeps a pet's numbers for its description, and calls ApplyThis only when the current gameplay is
 * the endless run.
 */
#include "meta/progress/pets.h"

#include <stdexcept>

#include "engine/base/format.h"
#include "modes/endless/endless_gameplay.h"

PetRuntime& PetRuntime::InitData(std::vector<double> numbers) {
  values = std::move(numbers);
  return *this;
}

void PetRuntime::Apply() {
  endlessGameplay = dynamic_cast<EndlessGameplay*>(GameplayPVE::Instance());
  if (endlessGameplay) ApplyThis();
}

// Throws std::out_of_range while values is empty, so InitData has to come first.
std::string PetRuntime::GetDesc(const std::string& descFormat) const { return Format(descFormat, values.at(0)); }

std::unique_ptr<PetRuntime> PetConstants::EnumToClass(PetId id) {
  throw std::logic_error("There is no class for the pet " + ToName(id));
}
