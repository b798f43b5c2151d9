#pragma once

#include "modes/field_effects/field_effect.h"

class Table;

struct FieldEffectDataPair {
  FieldEffectId id = FieldEffectId::None;
  std::string icon;
  std::string lk_shortDescription;  // A term of the section "FieldEffectDescription".
  int baseUpgradeCost = 0;
  FieldEffectTemplate effect;
};

// Makes field effects from their table, and tells about them.
class FieldEffectFactory {
 public:
  static const FieldEffectFactory& Instance();
  explicit FieldEffectFactory(const Table& table);  // Rows that are wrong are named and left out.

  std::unique_ptr<FieldEffect> GetFieldEffect(FieldEffectId id, int level) const;  // Throws without a row.
  const FieldEffectTemplate* GetFieldEffect(FieldEffectId id) const;
  std::vector<FieldEffectId> FieldEffectKeyList() const;

  // Empty or 0 without a row.
  std::string GetIcon(FieldEffectId id) const;
  std::string GetShortDescription(FieldEffectId id) const;  // Still without its numbers.
  int GetBaseUpgradeCost(FieldEffectId id) const;
  double GetCurrentCost(FieldEffectId id, int level) const;

  std::string Describe(FieldEffectRuntime effect) const;

 private:
  const FieldEffectDataPair* Find(FieldEffectId id) const;

  std::vector<FieldEffectDataPair> pairs;
};
