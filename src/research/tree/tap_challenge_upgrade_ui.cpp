#include "research/tree/tap_challenge_upgrade_ui.h"

#include <algorithm>

#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "research/tap_challenge_upgrade_controller.h"
#include "research/tap_challenge_upgrade_factory.h"
#include "research/tree/tap_challenge_upgrade_details.h"
#include "research/tree/tap_challenge_upgrade_node.h"

void TapChallengeUpgradeUi::Initialization() {
  if (!nodeDict.empty()) return;
  const auto& factory = TapChallengeUpgradeFactory::Instance();
  for (const TapChallengeUpgradeType type : factory.TapChallengeUpgradeKeyList()) {
    nodeDict[type] = nodePrefab(*factory.GetUpgrade(type));
    nodeDict[type]->SetUp(type);
  }
  const auto refresh = Bind(*this, &TapChallengeUpgradeUi::Refresh);
  Research().UpgradeModified.Add(refresh);
  Player().RuntimeStoneChanged.Add(refresh);
  WxLocalization::LanguageChanged().Add(refresh);
  Refresh();
}

void TapChallengeUpgradeUi::Choose(TapChallengeUpgradeType type) {
  chosen = type;
  Refresh();
}

void TapChallengeUpgradeUi::UpgradeChosen() {
  if (nodeDict.contains(chosen)) nodeDict[chosen]->UpgradeThis();
}

void TapChallengeUpgradeUi::Refresh() {
  const TapChallengeUpgradeData* row = TapChallengeUpgradeFactory::Instance().GetUpgrade(chosen);
  if (!row) return;
  for (const auto& [type, medal] : nodeDict) {
    const auto needed = std::ranges::find(row->requirement, type, &TapChallengeUpgradeRequirement::upgradeType);
    medal->Refresh();
    medal->Mark(type == chosen, needed != row->requirement.end() && !Research().IsMet(*needed));
  }
  details->Show(*row);
}
