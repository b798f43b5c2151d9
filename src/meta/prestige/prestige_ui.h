#pragma once

#include <optional>
#include <vector>

#include "core/ui/ui_panel.h"
#include "records/ids/artifact_ids.h"

class Button;
class EndlessGameplay;
class EndlessReward;
class IncrementingNumberText;
class Label;
class MilestoneUI;
class PrestigePopup;

// The drawer's page where a run ends for ideas. It shows and pays the reward that it was handed last, also before it
// has ever been opened.
class PrestigeUI : public UIPanel {
 public:
  explicit PrestigeUI(EndlessGameplay& mode);

  void InitializeReward(const EndlessReward& reward);  // Takes its numbers as they are now.
  void OnPrestigeButtonClicked();
  // What is saved of the run goes in the same moment as the ideas come: no end of the program can part them.
  void Prestige();

  void Awake() override;
  void Layout() override;
  void OnArtifactsModified();

  Event<> ActivatedPrestige;  // The ideas have been paid and shown.

  Ref<Label> totalReward, txtStages;
  Ref<Button> btnPrestige;
  Ref<PrestigePopup> popup;
  Ref<Node> refPrestigeSuccess;
  Ref<IncrementingNumberText> txtPrestigeRewardCount;

  // The artifacts that make a prestige pay more.
  std::vector<ArtifactId> bonusArtifacts = {ArtifactId::AddPrestigeReward};
  Ref<Node> refHasBonusArtifacts, refNoBonusArtifacts, refBonusArtifactFlower;
  Ref<Label> txtBALevelFlower;

  // The milestones have their whole block until chests or clock warper are to be seen there; then a strip above them.
  Ref<MilestoneUI> milestoneUI, milestoneStrip;
  Ref<Node> refBattleChestUI, refClockWarper;

 private:
  Routine ShowSuccess(int ideas);

  Ref<EndlessGameplay> run;
  std::optional<int> currentIdeas;
  bool hasPaid = false;
};
