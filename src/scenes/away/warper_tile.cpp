#include "scenes/away/warper_tile.h"

#include "core/animated/anim_param_restore.h"
#include "core/constants/game_constant_data.h"
#include "engine/tables/table.h"
#include "meta/away/clock_warper.h"
#include "meta/milestones/milestone_ui.h"
#include "meta/prestige/prestige_ui.h"
#include "modes/endless/block_by_endless.h"
#include "scenes/away/warper_asker.h"
#include "scenes/board/orders.h"
#include "scenes/endless/drawer.h"
#include "scenes/parts/parts.h"

namespace {

constexpr Rect Foot{15, 117, 250, 48};

// Stands in its place until the player has come far enough. It comes and goes with the milestones' strip: while there
// are no chests either, the large milestone bar needs the room.
void AddLock(Node& place, Node& holder) {
  Node& strip = place.GetInParents<PrestigeUI>()->milestoneStrip->node;
  Node& sign = parts::Slate(strip, {place.position - strip.position, place.size});
  parts::Icon(sign, {sign.size.x / 2 - 28, 20}, 56, "icon/ui/lock");
  const auto addLines = [&sign](float y, float height, const parts::Words& text, TextStyle style) -> Label& {
    return parts::Text(
        sign,
        {.at = {0, y}, .size = {sign.size.x, height}, .text = text, .style = parts::Aligned(style, Align::Centre)});
  };
  addLines(84, 28, "Warper/title", parts::Title(18));
  Label& reason = addLines(114, 48, {}, parts::Body(16, tint::OnPlum));
  holder.Add<BlockByEndless>(GameConstantData::ClockWarperMinIndex, sign, reason);
}

// What the tile has in one of the warper's states.
Node& AddState(Node& tile, std::vector<Ref<Node>>& state, const char* text) {
  Node& part = tile.AddChild("state");
  const TextStyle style = parts::Paragraph(16, tint::OnPaper);
  parts::Text(part, {.at = {15, 38}, .size = {142, 70}, .text = text, .style = style});
  state.emplace_back(part);
  return part;
}

Label& AddTime(Node& parent, const Rect& box, float textSize) {
  Node& well = parts::Slate(parent, {box.Position(), box.Size()});
  return parts::Text(well, {.size = well.size, .style = parts::Aligned(parts::Title(textSize), Align::Centre)});
}

void AddChicken(Node& tile, ClockWarper& warper) {
  Node& rooster = parts::Icon(tile, {170, 12}, 94, "icon/ui/rooster").node;
  rooster.pivot = {0.5f, 0.8f};
  Animator& animator = rooster.Add<Animator>(ClipSet::Load("rooster"));
  warper.aprChicken = rooster.Add<AnimParamRestore>(animator, std::vector<std::string>{"Idle", "Active", "Cooling"});
  warper.refTargetSpawnEffectOnActivate = rooster;
  parts::Icon(tile, {152, 68}, 44, "icon/ui/clock");
  warper.whileCooling.emplace_back(parts::Icon(tile, {226, 10}, 34, "icon/ui/asleep").node);
}

void AddTile(Node& place, ClockWarper& warper) {
  Node& tile = parts::Paper(place, {.size = place.size});
  parts::Text(tile, {.at = {15, 8}, .size = {156, 28}, .text = "Warper/title", .style = parts::Title(18, tint::Ink)});
  AddChicken(tile, warper);
  const Callback<> ask = Bind(warper, &ClockWarper::ShowAsker);
  parts::Button(AddState(tile, warper.whileIdle, "Warper/about"), {.at = Foot.Position(),
                                                                   .size = Foot.Size(),
                                                                   .text = "Warper/speed_up",
                                                                   .icon = "icon/ui/speed-up",
                                                                   .colour = Paint::Sky,
                                                                   .onClick = ask});
  Node& active = AddState(tile, warper.whileActive, "Warper/running");
  warper.txtDurationLeft.emplace_back(AddTime(active, {Foot.x, Foot.y, 120, Foot.h}, 20));
  parts::Button(active, {.at = {Foot.x + 130, Foot.y},
                         .size = {120, Foot.h},
                         .text = "Warper/stop",
                         .colour = Paint::Coral,
                         .onClick = ask});
  warper.txtTimeTillCooldownDoneLabels.emplace_back(
      AddTime(AddState(tile, warper.whileCooling, "Warper/resting"), Foot, 20));
}

void AddIndicator(Node& scene, ClockWarper& warper) {
  Node& well = parts::Slate(scene, {.at = {128, 16}, .size = {96, 40}});
  well.order = order::Screen;
  parts::Icon(well, {7, 5}, 30, "icon/ui/rooster");
  warper.txtDurationLeft.emplace_back(parts::Text(well, {.at = {40, 0}, .size = {52, 40}, .style = parts::Title(15)}));
  warper.whileActive.emplace_back(well);
}

}  // namespace

void BuildClockWarper(Node& place, const DrawerSlot& slot) {
  Node& holder = slot.scene.AddChild("clock warper");
  auto& warper = holder.Add<ClockWarper>(slot.mode, ReadClockWarper(ReadAsOneRow("meta/clock_warper.json")[0]));
  AddLock(place, holder);
  AddTile(place, warper);
  AddIndicator(slot.scene, warper);
  BuildWarperAsker(slot.scene, warper);
}
