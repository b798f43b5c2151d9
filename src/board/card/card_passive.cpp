#include "board/card/card_passive.h"

#include <algorithm>

#include "board/card/card.h"
#include "board/plates/plate_controller.h"
#include "core/texts/text_sections.h"
#include "core/texts/wx_localization.h"
#include "engine/base/random.h"

namespace {
// Of the first wait, this share has passed already.
constexpr float StartingPassiveTimerReduction = 0.85f;
}  // namespace

void CardPassive::Init(Card& owner) {
  card = &owner;
  passiveTimer = data->basePassiveTime * StartingPassiveTimerReduction;
  if (owner.getMyPlateController) ownSide = owner.getMyPlateController();
  if (owner.getOppositionPlateController) otherSide = owner.getOppositionPlateController();
}

bool CardPassive::TryPassive(float seconds) {
  if (!card) return false;
  // A waiting charge holds the timer: the next roll comes only after it has fired.
  if (HasPassivesLeft()) return DoPassive();
  passiveTimer += seconds;
  if (passiveTimer < card->Stats().passiveTime.CurrentValue()) return false;
  passiveTimer = 0;
  const auto roll = static_cast<float>(Random::Game().Int(1, 101));
  return card->Stats().passiveChance.CurrentValue() >= roll && DoPassive();
}

void CardPassive::AddPassive(int count) { passivesLeft = std::max(0, passivesLeft + count); }

bool CardPassive::StartPassive() {
  card->DoPassive();
  UseCharge();
  return true;
}

bool CardPassive::StartPassive(int variant) {
  card->DoPassive(variant);
  UseCharge();
  return true;
}

void CardPassive::UseCharge() {
  AddPassive(-1);
  if (card) card->StartAction();
}

bool CardPassive::AnyEnemyReady() const { return otherSide && otherSide->AnyReady(); }

Plate* CardPassive::ForemostEnemy() const { return AnyEnemyReady() ? otherSide->GetAnyPlateSinceFront() : nullptr; }

float CardPassive::Value(int place) const { return data->values.at(static_cast<size_t>(place)); }

float CardPassive::GetUpgradedSkillValue(int option) const {
  const float value = upgradePointData->upgradePoints.at(static_cast<size_t>(option)).value;
  return value * static_cast<float>(points.GetValue(option));
}

std::string CardPassive::GetPassiveDescriptionFormat() const {
  return WxLocalization::GetValue(WxLocalization::CardPassiveDesc + data->lkPassiveDescription);
}

std::unique_ptr<CardPassive> CardPassiveConstants::EnumToClass(CardId id) { return EnumToClassHook()(id); }

std::function<std::unique_ptr<CardPassive>(CardId)>& CardPassiveConstants::EnumToClassHook() {
  static std::function<std::unique_ptr<CardPassive>(CardId)> hook;
  return hook;
}
