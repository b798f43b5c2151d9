#include "scenes/progress/prestige_page.h"

#include "artifacts/artifact_factory.h"
#include "core/constants/game_constants.h"
#include "meta/milestones/milestone_ui.h"
#include "meta/prestige/prestige_panel_controller.h"
#include "meta/prestige/prestige_ui.h"
#include "modes/endless/endless_gameplay.h"
#include "scenes/away/warper_tile.h"
#include "scenes/endless/drawer.h"
#include "scenes/parts/parts.h"
#include "scenes/progress/milestone_bar.h"
#include "scenes/progress/prestige_popup.h"
#include "scenes/shops/chests.h"

namespace {

// What shares the large block with the milestones.
struct Section {
  Ref<Node> PrestigeUI::*place;                        // `refBattleChestUI` or `refClockWarper`.
  void (*build)(Node& place, const DrawerSlot& slot);  // Fills it with children.
};
const std::vector<Section> Sections = {
    {&PrestigeUI::refBattleChestUI, BuildBattleChests},
    {&PrestigeUI::refClockWarper, BuildClockWarper},
};

// Both in the block. The chests have a line for their title above three tiles of 198 x 182, 206 apart.
constexpr Rect ChestsBox{15, 103, 610, 212}, ClockWarperBox{633, 133, 280, 182};

Node& AddPlace(Node& block, const char* name, const Rect& box) {
  Node& place = block.AddChild(name);
  place.SetBox(box);
  return place;
}

void AddBonusArtifact(Node& well, PrestigeUI& page) {
  page.refHasBonusArtifacts = well.AddChild("bonus artifacts");
  Node& medal = page.refHasBonusArtifacts->AddChild("prestige medal");
  page.refBonusArtifactFlower = medal;
  parts::Icon(medal, {4, 1}, 28, ArtifactFactory::Instance().GetArtifactIcon(ArtifactId::AddPrestigeReward));
  parts::Text(medal, {.at = {38, 0}, .size = {52, 30}, .text = "Artifacts/prestige_bonus", .style = parts::Body(15)});
  page.txtBALevelFlower = parts::Text(medal, {.at = {88, 0}, .size = {74, 30}, .style = parts::Body(15, tint::Sun)});
}

void AddWorth(PrestigeUI& page) {
  Node& block = parts::Panel(page.node, {.at = {12, 384}, .size = {316, 252}});
  Node& picture = parts::PrizeView(block, {.at = {14, 14}, .size = {288, 144}});
  parts::Icon(picture, {10, 22}, 84, "icon/ui/prestige");
  parts::Text(picture, {.at = {110, 8},
                        .size = {166, 28},
                        .text = "Battle/run_is_worth",
                        .style = parts::Aligned(parts::Body(16, tint::Ink), Align::Centre)});
  parts::Icon(picture, {96, 41}, 48, std::string(GameConstants::IdeaIcon));
  page.totalReward = parts::Text(
      picture, {.at = {144, 38}, .size = {130, 56}, .style = parts::Aligned(parts::OnFace(38), Align::Left)});
  Node& well = parts::Slate(picture, {.at = {106, 102}, .size = {170, 30}});
  page.txtStages = parts::Text(well, {.size = well.size, .style = parts::Aligned(parts::Body(14), Align::Centre)});
  page.refNoBonusArtifacts = page.txtStages->node;
  AddBonusArtifact(well, page);
  page.btnPrestige = parts::Button(block, {.at = {14, 168},
                                           .size = {288, 68},
                                           .text = "Battle/prestige",
                                           .colour = Paint::Sun,
                                           .onClick = Bind(page, &PrestigeUI::OnPrestigeButtonClicked)});
  block.Add<PrestigePanelController>().prestigeButton = page.btnPrestige;
}

}  // namespace

void BuildPrestigePage(const DrawerSlot& slot) {
  auto& page = slot.Add<PrestigeUI>(slot.mode);
  BuildPrestigeDialogs(slot.scene, page);
  AddWorth(page);
  Node& block = parts::Panel(page.node, {.at = {340, 384}, .size = {928, 328}});
  page.milestoneUI = AddMilestoneBar(block);
  page.milestoneStrip = AddMilestoneStrip(block);
  page.refBattleChestUI = AddPlace(block, "battle chests", ChestsBox);
  page.refClockWarper = AddPlace(block, "clock warper", ClockWarperBox);
  for (const Section& section : Sections) section.build(*(page.*section.place), slot);

  page.InitializeReward(slot.mode.CurrentReward());
  slot.mode.RewardChanged.Add(Bind(page, &PrestigeUI::InitializeReward));
  page.ActivatedPrestige.Add(Bind(slot.mode, &EndlessGameplay::OnPrestigeActivated));
}
