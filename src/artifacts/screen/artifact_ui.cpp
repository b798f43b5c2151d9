/*
 * Runs the screen on which artifacts are browsed, crafted, upgraded and salvaged. ArtifactWorkshop
 * gives the prices and carries out the deals; this code asks it and shows the result. Changes of
 * the collection, the ideas, the gems or the language lead to Refresh, which reads everything
 * anew. Two ids steer the display: the chosen artifact, whose details are open, and the new one,
 * from its craft until the player keeps it. Awake has to come first, as it sets the page size.
 */
#include "artifacts/screen/artifact_ui.h"

#include <algorithm>

#include "artifacts/artifact_factory.h"
#include "artifacts/artifact_workshop.h"
#include "artifacts/screen/artifact_details.h"
#include "artifacts/screen/artifact_item_ui.h"
#include "artifacts/screen/gain_artifact_popup_ui.h"
#include "board/effects/gameplay_effects.h"
#include "core/dialogs/click_guard.h"
#include "core/dialogs/standard_ui_controller.h"
#include "core/dialogs/tell_player.h"
#include "core/shell/audio_manager.h"
#include "core/texts/counted_text.h"
#include "core/texts/wx_localization.h"
#include "core/ui/hold_to_repeat.h"
#include "data/player.h"
#include "engine/base/format.h"
#include "engine/widgets/button.h"

namespace {

using WxLocalization::GetValue;

const ArtifactFactory& Factory() { return ArtifactFactory::Instance(); }
int Ideas() { return Player().Data().idea; }
int Gems() { return Player().Data().gem; }

// Sorts by each id's position in the factory's list: with a list of A, B, C, owned C and A become
// A, C. An id that isn't in the list sorts last.
std::vector<ArtifactData> OwnedInTableOrder() {
  std::vector<ArtifactData> owned = Artifacts().GetCurrentData();
  std::ranges::sort(owned, {},
                    [](const ArtifactData& data) { return std::ranges::find(Factory().ArtifactKeyList(), data.id); });
  return owned;
}

}  // namespace

void ArtifactUI::Awake() {
  // A page is as long as the grid has slots. TurnTo divides by this number, so the grid can't be
  // empty.
  page.perPage = static_cast<int>(artifactItemList.size());
  for (int index = 0; const auto& slot : artifactItemList) {
    slot->Init(index++, Bind(*this, &ArtifactUI::OnArtifactItemClicked));
  }
  artifactDetails->InitRef(*this);
  gainArtifactPopup->ConfimedClicked.Add(Bind(*this, &ArtifactUI::EndCraft));
  gainArtifactPopup->RerollClicked.Add(Bind(*this, &ArtifactUI::OnRerollListened));

  const auto refresh = Bind(*this, &ArtifactUI::Refresh);
  PlayerDataController& player = Player();
  Artifacts().ArtifactModified.Add(refresh);
  player.RuntimeIdeaChanged.Add(refresh);
  player.RuntimeGemChanged.Add(refresh);
  player.RuntimeMaxEndlessIndexChanged.Add(refresh);
  WxLocalization::LanguageChanged().Add(refresh);
}

// --- Showing

// Its tab may be marked for an upgrade that can be paid on any of its pages.
void ArtifactUI::OnShown() {
  Refresh();
  TurnTo(std::ranges::find_if(artifactData, ArtifactWorkshop::CanPayUpgrade, &ArtifactData::id));
}

void ArtifactUI::Refresh() {
  artifactData = OwnedInTableOrder();
  // The list may have shrunk, after a salvage for example, and left the page past its end.
  page.Clamp(artifactData.size());
  txtTotalLevel->SetText(Format(GetValue("Artifacts/total_level"), Artifacts().TotalArtifactsLevel()));
  RefreshArtifactItemList();
  RefreshCraft();
  RefreshDetails();
}

void ArtifactUI::RefreshArtifactItemList() {
  for (size_t place = page.First(); const auto& slot : artifactItemList) {
    // With 7 artifacts and 6 slots the second page starts at place 6: one slot is filled, and
    // place 7 empties the other five.
    if (place >= artifactData.size()) {
      slot->EmptyThis();
      continue;
    }
    const ArtifactData& data = artifactData[place++];
    slot->UpdateThis(data.level, data.maxLevel, data.id, Factory().GetArtifactIcon(data.id));
    slot->SetSelection(data.id == currentArtifactDetailsId);
    slot->SetUpgradeState(ArtifactWorkshop::CanPayUpgrade(data.id));
  }
  itemList->SetShown(!isCrafting);  // It would give the surprise away.
  PageShown.Raise(page, artifactData.size());
}

void ArtifactUI::RefreshCraft() {
  const int craft = ArtifactWorkshop::CraftPrice(), reroll = ArtifactWorkshop::RerollPrice();
  txtCraftCost->SetText(PriceText(craft, Ideas() >= craft));
  const bool hasCraftsLeft = ArtifactWorkshop::HasCraftsLeft();
  btnCraft->node.SetShown(hasCraftsLeft);
  allCraftedNote->SetShown(!hasCraftsLeft);
  txtRerollCost->SetText(PriceText(reroll, Ideas() >= reroll));
  const bool canReroll = !dontAllowReroll && ArtifactWorkshop::CanReroll(newArtifact);
  btnReroll->node.SetShown(canReroll && Ideas() >= reroll);
  // While crafts are left, the note explains a reroll that is out of reach: with 4 ideas and a
  // price of 10 the button hides and the note names the price. With no crafts left it says so
  // instead, unless rerolls are switched off.
  txtNoReroll->node.SetShown(hasCraftsLeft ? canReroll && Ideas() < reroll : !dontAllowReroll);
  txtNoReroll->SetText(hasCraftsLeft
                           ? Format(GetValue("Artifacts/reroll_costs"), CountedText("Artifacts/ideas", reroll))
                           : GetValue("Artifacts/all_crafted"));
}

void ArtifactUI::RefreshDetails() {
  const ArtifactId id = currentArtifactDetailsId;
  nothingChosenNote->SetShown(id == ArtifactId::Undefined);
  txtHint->SetText(GetValue(artifactData.empty() ? "Artifacts/craft_the_first" : "Artifacts/pick_to_read"));
  if (id == ArtifactId::Undefined) return;
  // The chosen artifact is gone, by a salvage for example. Closing may refresh once more, but that
  // round ends one line earlier, because the id is cleared by then.
  if (!Artifacts().HasArtifact(id)) return HideCurrentArtifactDetails();

  const int price = ArtifactWorkshop::UpgradePrice(id), gems = ArtifactWorkshop::SalvagePrice();
  artifactDetails->Init(Factory().GetArtifactIcon(id), *Artifacts().GetArtifact(id), *Factory().GetArtifactDetail(id));
  artifactDetails->SetLevel(Artifacts().GetArtifactLevel(id));
  artifactDetails->SetUpgradeState(ArtifactWorkshop::CanUpgrade(id));
  artifactDetails->SetUpgradeCost(price, Ideas() >= price);
  txtNoUpgrade->node.SetShown(!ArtifactWorkshop::CanUpgrade(id));
  txtNoUpgrade->SetText(GetValue(Artifacts().IsMaxLevel(id) ? "Artifacts/is_maxed" : "Artifacts/at_pizza_shop"));
  salvageBox->SetShown(ArtifactWorkshop::CanSalvage(id));
  noSalvageNote->SetShown(!ArtifactWorkshop::CanSalvage(id));
  txtSalvageCost->SetText(PriceText(gems, Gems() >= gems));
  txtSalvagedIdea->SetText(Format("+{0:#,0}", ArtifactWorkshop::SalvageRefund(id)));
}

// --- Looking

void ArtifactUI::SetPageId(int pageId) {
  page.current = std::max(pageId, 0);
  Refresh();
}

void ArtifactUI::MovePageId(int pages) {
  if (!page.Turn(pages, artifactData.size())) return;
  HideCurrentArtifactDetails();
  Refresh();
}

void ArtifactUI::TurnTo(std::vector<ArtifactData>::const_iterator artifact) {
  if (artifact == artifactData.end()) return;
  // Place 13 with 6 a page is on page 2, so from page 0 this moves by 2. The place is worked out
  // before the call, whose Refresh replaces the list and makes the iterator invalid.
  MovePageId(static_cast<int>(artifact - artifactData.begin()) / page.perPage - page.current);
}

void ArtifactUI::OnArtifactItemClicked(ArtifactItemUI& slot) {
  if (slot.IsEmpty() || slot.artifactId == currentArtifactDetailsId) return HideCurrentArtifactDetails();
  // The panel is opened just when nothing was chosen before; going from one artifact to another
  // only changes its content.
  if (std::exchange(currentArtifactDetailsId, slot.artifactId) == ArtifactId::Undefined) artifactDetails->OnOpened();
  Refresh();
  SwallowLateClicks(slot.node.WorldBox());  // The second half of a double click would close them again.
}

void ArtifactUI::HideCurrentArtifactDetails() {
  // The id is cleared before OnClosed, which calls this method again: the second call finds
  // Undefined and returns.
  if (std::exchange(currentArtifactDetailsId, ArtifactId::Undefined) == ArtifactId::Undefined) return;
  artifactDetails->OnClosed();
  if (node.IsShown()) Refresh();
}

ArtifactItemUI* ArtifactUI::GetAritfactItemUI(ArtifactId id) const {
  // The test for empty slots matters when the id asked for is Undefined, which is what they carry.
  const auto shows = [id](const Ref<ArtifactItemUI>& slot) { return !slot->IsEmpty() && slot->artifactId == id; };
  const auto slot = std::ranges::find_if(artifactItemList, shows);
  return slot == artifactItemList.end() ? nullptr : slot->Get();
}

ArtifactItemUI& ArtifactUI::GetAritfactItemUI(int index) const {
  // A negative index becomes a huge size_t and so gives the last slot too. The list must not be
  // empty.
  return *artifactItemList[std::min(static_cast<size_t>(index), artifactItemList.size() - 1)];
}

// --- Crafting

void ArtifactUI::OnCraftButtonClicked() {
  if (isCrafting) return;
  if (Ideas() < ArtifactWorkshop::CraftPrice()) return TellPlayer("Artifacts/insufficient_ideas");
  ArtifactId wanted = ArtifactId::Undefined;
  // Taken after the price check, so that a craft the player can't pay doesn't use up an id from
  // the queue.
  if (!overrideCraftId.empty()) {
    wanted = overrideCraftId.front();
    overrideCraftId.pop_front();
  }
  const ArtifactId crafted = ArtifactWorkshop::Craft(wanted);
  if (crafted == ArtifactId::Undefined) return TellPlayer("Artifacts/all_crafted");
  Present(crafted);
}

void ArtifactUI::OnRerollListened() {
  const ArtifactId crafted = ArtifactWorkshop::Reroll(newArtifact);
  if (crafted == ArtifactId::Undefined) return EndCraft();
  Present(crafted);
}

void ArtifactUI::Present(ArtifactId crafted) {
  // Both are set before Refresh, which hides the grid by isCrafting and asks whether newArtifact
  // can be rerolled. The dialogs' controller stays disabled until EndCraft.
  newArtifact = crafted;
  isCrafting = true;
  StandardUIController::Instance()->SetDisabled(true);
  AudioManager::PlayAudio(AudioId::SFX_CraftArtifact);
  Refresh();
  gainArtifactPopup->Show(Factory().GetArtifactIcon(crafted),
                          Factory().GetArtifactDetail(crafted)->GetLocalizedDetailsLabel(),
                          Factory().Describe(crafted, 1));
}

// The grid comes back on the page of the new artifact, which shines among the others.
void ArtifactUI::EndCraft() {
  const ArtifactId id = std::exchange(newArtifact, ArtifactId::Undefined);
  const auto kept = std::ranges::find(artifactData, id, &ArtifactData::id);
  isCrafting = false;
  StandardUIController::Instance()->SetDisabled(false);
  TurnTo(kept);
  // TurnTo does nothing when the artifact is on the current page, and the grid would then stay
  // hidden without this.
  Refresh();
  if (const ArtifactItemUI* slot = GetAritfactItemUI(id))
    effects::Show(GameplayEffectType::ArtifactUpgradeEffect, slot->node.WorldBox().Centre());
}

// --- The chosen artifact

void ArtifactUI::OnUpgradeButtonClicked() {
  const ArtifactId id = currentArtifactDetailsId;
  // Read before Upgrade spends the ideas. With 80 ideas, a price of 50 and 60 for the next level,
  // the upgrade is paid, 30 remain and the repeat stops, yet no message appears, since this level
  // was affordable.
  const bool isAffordable = Ideas() >= ArtifactWorkshop::UpgradePrice(id);
  const bool isPaid = isAffordable && ArtifactWorkshop::Upgrade(id);
  // A held button ends with the last level that can be paid: the player has seen his ideas go.
  if (Ideas() < ArtifactWorkshop::UpgradePrice(id)) artifactDetails->refUpgrade->Get<HoldToRepeat>()->StopRoutines();
  if (!isAffordable) return TellPlayer("Artifacts/insufficient_ideas");
  if (isPaid) {
    effects::Show(GameplayEffectType::ArtifactUpgradeEffect, artifactDetails->IconCenter());
    AudioManager::PlayAudio(AudioId::SFX_UpgradeArtifact);
  }
  // Raised with false when the ideas suffice but Upgrade refuses; too few ideas end the method
  // earlier, without the event.
  UpgradeClicked.Raise(isPaid);
}

// Needs a chosen artifact, since its detail is read. The text holds the name, the gem price and
// the refund, so it also serves as a record of what the player agreed to.
std::string ArtifactUI::SalvageQuestion() const {
  const ArtifactId id = currentArtifactDetailsId;
  return Format(GetValue("Artifacts/ask_take_apart"), Factory().GetArtifactDetail(id)->GetLocalizedDetailsLabel(),
                ArtifactWorkshop::SalvagePrice(), CountedText("Artifacts/ideas", ArtifactWorkshop::SalvageRefund(id)));
}

void ArtifactUI::AskToSalvage() {
  if (!ArtifactWorkshop::CanSalvage(currentArtifactDetailsId)) return;
  if (Gems() < ArtifactWorkshop::SalvagePrice()) return TellPlayer("Artifacts/insufficient_gems");
  TextPopup::Instance()->DoText(SalvageQuestion(), Bind(*this, &ArtifactUI::SalvageAsAsked, SalvageQuestion()));
}

// The run goes on behind the question: a milestone can raise the artifact, or its price.
void ArtifactUI::SalvageAsAsked(const std::string& question) {
  if (!ArtifactWorkshop::CanSalvage(currentArtifactDetailsId)) return;
  // If the refund went from 30 to 45 ideas meanwhile, the texts differ and the player is asked
  // again with the new numbers.
  if (question != SalvageQuestion()) return AskToSalvage();
  OnSalvageButtonClicked();
}

void ArtifactUI::OnSalvageButtonClicked() {
  // Checked here as well, since this method can be called without the question.
  if (Gems() < ArtifactWorkshop::SalvagePrice()) return TellPlayer("Artifacts/insufficient_gems");
  if (ArtifactWorkshop::Salvage(currentArtifactDetailsId)) AudioManager::PlayAudio(AudioId::SFX_Artifact_Sell);
}
