#pragma once

#include <functional>
#include <map>

#include "engine/scene/component.h"
#include "records/ids/research_ids.h"

class TapChallengeUpgradeDetails;
class TapChallengeUpgradeNode;
struct TapChallengeUpgradeData;

// The research tree: a medal for every node, of which one is chosen and read.
class TapChallengeUpgradeUi : public Component {
 public:
  void OnShown() override { Initialization(); }

  void Initialization();  // Makes the medals, the first time.
  void Choose(TapChallengeUpgradeType type);
  void UpgradeChosen();

  std::function<TapChallengeUpgradeNode&(const TapChallengeUpgradeData&)> nodePrefab;
  Ref<TapChallengeUpgradeDetails> details;

 private:
  void Refresh();

  std::map<TapChallengeUpgradeType, Ref<TapChallengeUpgradeNode>> nodeDict;
  TapChallengeUpgradeType chosen = TapChallengeUpgradeType::AddTapDamage;
};
