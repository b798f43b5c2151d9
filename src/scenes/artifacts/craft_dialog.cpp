#include "scenes/artifacts/craft_dialog.h"

#include "artifacts/screen/artifact_ui.h"
#include "artifacts/screen/gain_artifact_popup_ui.h"
#include "core/animated/pops_out.h"
#include "core/dialogs/default_button.h"
#include "core/ui/layers.h"
#include "looks/figure.h"
#include "records/ids/card_ids.h"
#include "scenes/artifacts/artifact_parts.h"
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
  popup.brainDudeAnimator = AddTinkerer(box, CardId::FrdNerd, 66);
  popup.professorAnimator = AddTinkerer(box, CardId::FrdHeadmaster, 418);
  parts::PrizeView(box, Window);

  popup.whileCrafting = box.AddChild("crafting");
  popup.mystery = AddMysteryMedal(*popup.whileCrafting, Medal, 116);
  AddNameLine(*popup.whileCrafting, "Artifacts/tinkering");
  parts::Say(AddArtifactText(*popup.whileCrafting, TextBox), "Artifacts/tinkering_text");
  popup.whenCrafted = box.AddChild("crafted");
  AddResult(*popup.whenCrafted, popup);
  AddAnswers(*popup.whenCrafted, popup, page);
}
