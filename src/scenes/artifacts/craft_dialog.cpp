#include "scenes/artifacts/craft_dialog.h"

#include "artifacts/screen/artifact_ui.h"
#include "artifacts/screen/gain_artifact_popup_ui.h"
#include "core/animated/pops_out.h"
#include "core/dialogs/default_button.h"
#include "core/ui/layers.h"
#include "looks/figure.h"
#include "records/ids/card_ids.h"
#include "scenes/artifacts/artifact_parts.h"
#include "scenes/parts/block.h"
#include "scenes/parts/parts.h"
#include "scenes/shell/backdrop.h"

namespace {

using parts::Aligned;

constexpr parts::BoxFields Window{.at = {27, 88}, .size = {426, 162}}, TextBox{.at = {27, 298}, .size = {426, 72}};
constexpr Vec2 Medal{240, 169};
constexpr float MedalSize = 126;

Animator& AddTinkerer(Node& box, CardId id, float x) {
  const bool looksLeft = x > box.size.x / 2;
  return *parts::Standing(box, {.id = id, .at = {x, 0}, .scale = 0.4f, .isMirrored = looksLeft}).node.Get<Animator>();
}

// On the roof of the dialog. What it makes falls into the window below.
void AddMachine(Node& box) {
  constexpr Rect Body{159, -90, 148, 91}, Handle{277, -72, 28, 60};
  constexpr uint32_t Lamps[] = {0xFFC02E, 0x4DB848, 0x34A9E0};
  Node& handle = parts::Scenery(box, "scenery/artifact_handle", Handle);
  handle.Rename("handle");
  handle.pivot = {0.5f, 0.9f};
  Node& machine = parts::Scenery(box, "scenery/artifact_machine", Body);
  machine.Rename("machine");
  machine.pivot = {0.45f, 1};
  for (size_t i = 0; i < std::size(Lamps); ++i) {
    const Rect lamp{57 + 18 * static_cast<float>(i), 54, 13, 13};
    parts::AddBox(machine, lamp, "ui/disc", Colour(Lamps[i])).Rename("lamp " + std::to_string(i));
  }
}

Label& AddNameLine(Node& parent, const parts::Words& text) {
  return parts::Text(
      parent, {.at = {40, 254}, .size = {400, 40}, .text = text, .style = Aligned(parts::Title(24), Align::Centre)});
}

void AddResult(Node& result, GainArtifactPopupUI& popup) {
  popup.imgArtifact = parts::Icon(result, Medal - Vec2{MedalSize, MedalSize} * 0.5f, MedalSize, {});
  popup.imgArtifact->node.Add<PopsOut>();
  popup.txtArtifactName = AddNameLine(result, {});
  popup.txtArtifactDetails = AddArtifactText(result, TextBox);
}

// Each has a place of its own: what keeps must never lie where the next result has what pays.
void AddAnswers(Node& result, GainArtifactPopupUI& popup, ArtifactUI& page) {
  constexpr parts::BoxFields Reroll{.at = {131, 462}, .size = {218, 48}};
  Button& keep = parts::Button(result, {.at = {131, 384},
                                        .size = {218, 68},
                                        .text = "Artifacts/keep",
                                        .onClick = Bind(popup, &GainArtifactPopupUI::OnConfirmClicked)});
  keep.node.Add<DefaultButton>();
  const auto [button, price] = parts::PriceButton(result, {.at = Reroll.at,
                                                           .size = Reroll.size,
                                                           .text = "Artifacts/reroll",
                                                           .icon = std::string(GameConstants::IdeaIcon),
                                                           .colour = Paint::Sky,
                                                           .onClick = Bind(popup, &GainArtifactPopupUI::OnReroll),
                                                           .priceWidth = 108});
  page.btnReroll = button;
  page.txtRerollCost = price;
  page.txtNoReroll = parts::Text(result, {.at = {40, Reroll.at.y},
                                          .size = {400, Reroll.size.y},
                                          .style = Aligned(parts::Body(17, tint::OnPlum), Align::Centre)});
}

}  // namespace

Node& AddMysteryMedal(Node& parent, Vec2 middle, float size) {
  constexpr auto Disc = parts::DiscSize::Large;
  const float scale = size / static_cast<float>(Disc);
  Node& medal = parent.AddChild("mystery");
  medal.position = middle;
  medal.scale = {scale, scale};
  parts::Disc(medal, {}, Disc, Paint::Plum, parts::Fixed("?")).style.size = 34;
  return medal;
}

void BuildCraftDialog(Node& scene, ArtifactUI& page) {
  Node& holder = scene.AddChild("craft dialog");
  holder.order = layer::Dialogs;
  auto& popup = holder.Add<GainArtifactPopupUI>();
  page.gainArtifactPopup = popup;
  Node& box = parts::Dialog(
      holder, {.title = "Artifacts/new_artifact", .size = {480, 532}, .awning = Paint::Sun, .isClosable = false});
  popup.root = box;
  popup.brainDudeAnimator = AddTinkerer(box, CardId::FrdNerd, 124);
  AddMachine(box);
  popup.professorAnimator = AddTinkerer(box, CardId::FrdHeadmaster, 342);
  popup.machineAnimator = box.Add<Animator>(ClipSet::Load("artifact_machine"));
  Node& window = parts::PrizeView(box, Window);

  popup.whileCrafting = box.AddChild("crafting");
  popup.mystery = AddMysteryMedal(window, Medal - window.Parent()->position - window.position, 116);
  AddNameLine(*popup.whileCrafting, "Artifacts/tinkering");
  parts::Say(AddArtifactText(*popup.whileCrafting, TextBox), "Artifacts/tinkering_text");
  popup.whenCrafted = box.AddChild("crafted");
  AddResult(*popup.whenCrafted, popup);
  AddAnswers(*popup.whenCrafted, popup, page);
}
