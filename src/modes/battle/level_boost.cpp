#include "modes/battle/level_boost.h"

#include "board/plates/plate_controller.h"
#include "engine/base/format.h"
#include "modes/battle/level_boost_table.h"
#include "tap/tap_controller.h"

void LevelBoost::Init(PlateController& playerSide, TapController& tapController) {
  side = playerSide;
  tap = tapController;
  InitBoost();
}

void LevelBoost::InitBoost() {
  buffIds[LevelBoostType::Health] = side->AddGlobalBuff(CardBuffType::Health, 0, BonusType::LevelBoost);
  buffIds[LevelBoostType::SkorDamage] = side->AddGlobalBuff(CardBuffType::Attack, 0, BonusType::LevelBoost);
  buffIds[LevelBoostType::TapDamage] = tap->AddTapBuff(CardBuffType::Attack, 0, BonusType::LevelBoost);
}

int LevelBoost::GetTypeLevel(LevelBoostType type) const {
  const auto level = levels.find(type);
  return level == levels.end() ? 0 : level->second;
}

double LevelBoost::GetValue(LevelBoostType type) const {
  return SO_LevelBoostStaticData::Instance().PercentPerLevel(type) * GetTypeLevel(type);
}

int LevelBoost::GetValueInt(LevelBoostType type) const { return std::max(0, static_cast<int>(GetValue(type))); }

std::string LevelBoost::GetString(LevelBoostType type) const { return Format("+{0}%", GetValue(type)); }

void LevelBoost::SetLevel(LevelBoostType type, int value) {
  levels[type] = value;
  OnBoostModified(type);
}

void LevelBoost::OnBoostModified(LevelBoostType type) {
  switch (type) {
    case LevelBoostType::Health:
      return side->ModifyGlobalBuff(CardBuffType::Health, buffIds[type], GetValue(type));
    case LevelBoostType::SkorDamage:
      return side->ModifyGlobalBuff(CardBuffType::Attack, buffIds[type], GetValue(type));
    case LevelBoostType::TapDamage:
      return tap->ModifyTapBuff(CardBuffType::Attack, buffIds[type], GetValue(type));
  }
}

LevelBoostRawData LevelBoost::ToRawData() const {
  return {GetTypeLevel(LevelBoostType::Health), GetTypeLevel(LevelBoostType::SkorDamage),
          GetTypeLevel(LevelBoostType::TapDamage)};
}

void LevelBoost::SetRawData(const LevelBoostRawData& data) {
  SetLevel(LevelBoostType::Health, data.boostHealth);
  SetLevel(LevelBoostType::SkorDamage, data.boostSkorDamage);
  SetLevel(LevelBoostType::TapDamage, data.boostTap);
}
