/*
 * Turns a node id into its effect by asking the four branch factories in turn, and sets the level
 * before handing it over.
 */
#include "research/effects/enum_to_class.h"

#include "research/effects/families.h"

std::unique_ptr<TapChallengeUpgradeEffect> TapChallengClasses::EnumToClass(TapChallengeUpgradeType type, int level) {
  using namespace research;
  for (const auto make : {MakeTapEffect, MakeSpecialTapEffect, MakeChallengeEffect, MakeEndlessEffect}) {
    if (EffectPtr effect = make(type)) {
      effect->InitLevel(level);
      return effect;
    }
  }
  return nullptr;
}
