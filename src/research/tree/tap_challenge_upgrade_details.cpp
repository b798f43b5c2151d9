#include "research/tree/tap_challenge_upgrade_details.h"

#include "core/constants/game_constants.h"
#include "core/texts/wx_localization.h"
#include "engine/base/format.h"
#include "engine/base/read_number.h"
#include "engine/draw/sprite.h"
#include "engine/text/label.h"
#include "engine/widgets/button.h"
#include "records/number/number.h"
#include "research/tap_challenge_upgrade_controller.h"

namespace {

using WxLocalization::GetValue;

constexpr std::string_view LevelFormat = " <color=#00FFFF>{0}</color>";
constexpr std::string_view GainFormat = "<color=#0BA997>({0})</color>";
constexpr std::string_view RequirementFormat = "<color=#0BA997>{0}</color>\n";
constexpr const char* MaxCost = "--";

std::string Describe(const TapChallengeUpgradeData& row, int level, bool showsGain) {
  const TapChallengeUpgradeDetailData& texts = row.detailData;
  const std::string gain = Format(GainFormat, Format(texts.detailsBonusAdditionValue, row.effect->GetShownValue(1)));
  const std::string bonus = Format(texts.detailsBonusValue, row.effect->GetShownValue(level), showsGain ? gain : "");
  return Format(texts.GetLocalizedDetailsFullText(), Trimmed(bonus));
}

}  // namespace

void TapChallengeUpgradeDetails::Show(const TapChallengeUpgradeData& row) {
  const bool isAvailable = Research().IsAvailable(row.upgradeType);
  iconImage->SetPicture(row.icon);
  iconImage->look.isGrey = !isAvailable;
  title->SetText(row.detailData.GetLocalizedDetailsLabel());
  level->SetText(GetValue("Generic/g_lv") + Format(LevelFormat, Research().GetUpgradeLevel(row.upgradeType)));
  upgradeButton->node.SetShown(isAvailable);
  if (isAvailable) {
    ShowOpen(row);
  } else {
    ShowLocked(row);
  }
}

void TapChallengeUpgradeDetails::ShowLocked(const TapChallengeUpgradeData& row) {
  std::string lines;
  for (const TapChallengeUpgradeRequirement& needed : row.requirement) {
    lines +=
        Research().IsMet(needed) ? Format(RequirementFormat, needed) : GameConstants::RedThis(needed.ToString()) + "\n";
  }
  description->SetText(std::string(Trimmed(lines)));
  additionalInfo->SetText(Describe(row, 1, false) + "\n" + row.detailData.GetLocalizedAdditionalInfo());
}

void TapChallengeUpgradeDetails::ShowOpen(const TapChallengeUpgradeData& row) {
  const TapChallengeUpgradeType type = row.upgradeType;
  const int bought = Research().GetUpgradeLevel(type);
  const bool isMaxed = Research().IsMaxed(type), canBuy = Research().CanBuy(type);
  description->SetText(Describe(row, bought, !isMaxed));
  additionalInfo->SetText(row.detailData.GetLocalizedAdditionalInfo());
  upgradeButton->SetInteractable(canBuy);
  upgradeText->SetText(GetValue(isMaxed      ? "Generic/g_max_fullcaps"
                                : bought > 0 ? "Generic/g_upgrade"
                                             : "Generic/g_unlock"));
  const std::string price = Number(Research().GetTapChallengeUpgradeCost(type)).ToString();
  upgradeCostText->SetText(isMaxed ? MaxCost : canBuy ? price : GameConstants::RedThis(price));
}
