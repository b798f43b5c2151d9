#pragma once

#include <deque>
#include <vector>

#include "artifacts/artifact_controller.h"
#include "core/ui/pager.h"
#include "core/ui/ui_panel.h"

class ArtifactDetails;
class ArtifactItemUI;
class Button;
class GainArtifactPopupUI;
class Label;

// The page of the artifacts, in the hub and in the run's drawer: those that are owned, page by page, the details of the
// chosen one, and the buttons that craft, upgrade and salvage.
class ArtifactUI : public UIPanel {
 public:
  void Awake() override;
  void OnShown() override;
  void OnHidden() override { HideCurrentArtifactDetails(); }

  // --- Looking
  void GoLeft() { MovePageId(-1); }
  void GoRight() { MovePageId(1); }
  void SetPageId(int pageId);
  void OnItemTabClicked() { HideCurrentArtifactDetails(); }
  void OnCraftTabClicked() { HideCurrentArtifactDetails(); }
  void HideCurrentArtifactDetails();
  ArtifactItemUI* GetAritfactItemUI(ArtifactId id) const;  // None unless it is on this page.
  ArtifactItemUI& GetAritfactItemUI(int index) const;      // Past the end, the last.

  // --- Paying
  void OnCraftButtonClicked();
  void OnUpgradeButtonClicked();
  void AskToSalvage();
  void OnSalvageButtonClicked();                                                // Doesn't ask.
  void AddOverrideArtifactId(ArtifactId id) { overrideCraftId.push_back(id); }  // What a coming craft gives.
  bool dontAllowReroll = false;
  bool isCrafting = false;  // From the payment until the player keeps the artifact.

  Event<bool> UpgradeClicked;  // Whether it was paid.
  Event<const Pager&, size_t> PageShown;

  std::vector<Ref<ArtifactItemUI>> artifactItemList;
  Ref<Node> itemList, salvageBox;
  Ref<Node> allCraftedNote, nothingChosenNote, noSalvageNote;
  Ref<Button> btnCraft, btnReroll;
  Ref<Label> txtCraftCost, txtRerollCost, txtSalvageCost, txtSalvagedIdea, txtTotalLevel;
  Ref<Label> txtHint, txtNoUpgrade, txtNoReroll;
  Ref<ArtifactDetails> artifactDetails;
  Ref<GainArtifactPopupUI> gainArtifactPopup;

 private:
  void Refresh();
  void RefreshArtifactItemList();
  void RefreshCraft();
  void RefreshDetails();
  void MovePageId(int pages);
  void TurnTo(std::vector<ArtifactData>::const_iterator artifact);  // Perhaps none.
  void OnArtifactItemClicked(ArtifactItemUI& slot);
  std::string SalvageQuestion() const;
  void SalvageAsAsked(const std::string& question);
  void Present(ArtifactId crafted);
  void OnRerollListened();
  void EndCraft();

  Pager page;
  std::vector<ArtifactData> artifactData;  // In the order of the table.
  std::deque<ArtifactId> overrideCraftId;
  ArtifactId currentArtifactDetailsId = ArtifactId::Undefined;
  ArtifactId newArtifact = ArtifactId::Undefined;
};
