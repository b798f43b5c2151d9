#include "research/tree/tap_challenge_upgrade_info_ui.h"

#include <cmath>

#include "core/texts/wx_localization.h"
#include "engine/base/format.h"
#include "engine/text/label.h"
#include "modes/tap_challenge/tap_challenge.h"
#include "research/challenges/custom_tap_challenge.h"
#include "research/tap_challenge_upgrade_controller.h"
#include "tap/special_tap.h"

namespace {

using enum TapChallengeUpgradeType;

double BonusOf(TapChallengeUpgradeType type) { return Research().GetTapChallengeUpgradeBonus(type); }
double FactorOf(TapChallengeUpgradeType type) { return 1 + BonusOf(type) / 100; }
int CountOf(TapChallengeUpgradeType type) { return static_cast<int>(BonusOf(type)); }

// Every challenge gives the same time.
int ChallengeSeconds() {
  const auto& challenges = TapChallenges();
  return challenges.empty() ? 0 : static_cast<int>(challenges.front().customData.data.challengeTime);
}

// As a special tap reckons it: what its bonuses gain is added to its own multiplier.
std::string Multiplier(double base, double factor) {
  return Format("x{0}", std::round((base + factor - 1) * 100) / 100);
}

}  // namespace

void TapChallengeUpgradeInfoUi::Start() {
  Research().UpgradeModified.Add(Bind(*this, &TapChallengeUpgradeInfoUi::UpdateAll));
}

void TapChallengeUpgradeInfoUi::OnOpened() {
  UpdateAll();
  StandardUI::OnOpened();
}

void TapChallengeUpgradeInfoUi::UpdateAll() {
  UpdateNormalTapSection();
  UpdateTapChallengeSection();
  UpdateSpecialTapSection();
}

void TapChallengeUpgradeInfoUi::UpdateNormalTapSection() {
  tapDamageBonusText->SetText(Format("+{0}%", BonusOf(AddTapDamage)));
  tapCritChanceBonusText->SetText(Format("+{0}%", BonusOf(AddTapCritChance)));
  tapCritDamageBonusText->SetText(Format("+{0}%", BonusOf(AddTapCritDamage)));
  autoTapCountText->SetText(Format("+{0}", BonusOf(AutoTapCount)));
  autoTapDamageText->SetText(Format("+{0}%", BonusOf(AutoTapDamageMultiplier)));
}

void TapChallengeUpgradeInfoUi::UpdateTapChallengeSection() {
  const Number health = CardGameStats::TapChallengeTarget().health.Value() * FactorOf(ChallengeAddFoeDummyHp);
  const Number attack = CardGameStats::TapChallengeHelper().Attack().Value() * FactorOf(ChallengeAddAllyDummyAttack);
  challengeTimeText->SetText(
      Format(WxLocalization::GetValue("Battle/seconds"), ChallengeSeconds() + CountOf(ChallengeTime)));
  challengeEnemyHpText->SetText(health.ToString());
  challengeEnemyCountText->SetText(
      std::to_string(TapChallenge::StartingEnemyCount + CountOf(ChallengeAddFoeDummyCount)));
  challengeAllyAttackText->SetText(attack.ToString());
  challengeAllyCountText->SetText(
      std::to_string(TapChallenge::StartingAllyCount + CountOf(ChallengeAddAllyDummyCount)));
}

void TapChallengeUpgradeInfoUi::UpdateSpecialTapSection() {
  doubleTapChanceText->SetText(Format("{0}%", BonusOf(DoubleTapChance) + BonusOf(VigupleChance)));
  burstTapChanceText->SetText(Format("{0}%", BonusOf(BurstTapChance) + BonusOf(VigupleChance)));
  multiTapChanceBonusText->SetText(Format("{0}%", BonusOf(MultiTapChance)));
  heroicTapChanceBonusText->SetText(Format("{0}%", BonusOf(HeroicTapChance)));
  const double stones = FactorOf(SpecialStoneDamage);
  doubleTapBonusText->SetText(
      Multiplier(SpecialTapConstant::baseDoubleTapDamageMultiplier, FactorOf(DoubleTapDamage) * stones));
  burstTapBonusText->SetText(
      Multiplier(SpecialTapConstant::baseBurstTapDamageMultiplier, FactorOf(BurstTapDamage) * stones));
  multiTapDamageBonusText->SetText(
      Multiplier(SpecialTapConstant::baseMultiTapDamageMultiplier, FactorOf(MultiTapDamage) * stones));
  heroicTapDamageBonusText->SetText(
      Multiplier(SpecialTapConstant::baseHeroicTapDamageMultiplier, FactorOf(HeroicTapDamage)));
}
