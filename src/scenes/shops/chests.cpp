#include "scenes/shops/chests.h"

#include "core/constants/game_constant_data.h"
#include "data/player.h"
#include "engine/motion/animator.h"
#include "meta/chests/battle_chest_controller.h"
#include "meta/chests/battle_chest_item.h"
#include "meta/chests/battle_chest_ui.h"
#include "modes/endless/endless_gameplay.h"
#include "scenes/endless/drawer.h"
#include "scenes/parts/block.h"
#include "scenes/parts/dialogs.h"
#include "scenes/parts/parts.h"
#include "scenes/shops/tab_badge.h"

namespace {

constexpr Vec2 TileSize{198, 182};
constexpr float TileStep = 206, TilesTop = 30;

BattleChestAnimObject& AddChestView(Node& parent, const parts::BoxFields& box, float chestSize) {
  Node& view = parts::PrizeView(parent, box);
  Image& wall = *view.GetInChildren<Image>();
  Image& picture = parts::Icon(view, (view.size - Vec2{chestSize, chestSize}) * 0.5f, chestSize, "icon/ui/chest");
  picture.node.Rename("chest");
  Node& sparkles = view.AddChild("sparkles");
  parts::Icon(sparkles, view.size * Vec2{0.08f, 0.12f}, chestSize * 0.38f, "icon/ui/sparkles");
  parts::Icon(sparkles, view.size * Vec2{0.76f, 0.54f}, chestSize * 0.3f, "icon/ui/sparkles");
  view.Add<Animator>(ClipSet::Load("chest"));
  auto& chest = view.Add<BattleChestAnimObject>();
  chest.wall = wall;
  chest.chest = picture;
  return chest;
}

BattleChestItem& AddTile(BattleChestUI& ui, int slot) {
  Node& tile = parts::LeafCard(ui.node, {.at = {TileStep * static_cast<float>(slot), TilesTop}, .size = TileSize});
  tile.Rename("chest " + std::to_string(slot + 1));
  auto& item = tile.Add<BattleChestItem>();
  item.Init(ui, slot);
  const Callback<> press = Bind(item, &BattleChestItem::ClickedThis);
  parts::Pressable(tile, press);
  item.currentBattleChestAnimObject = AddChestView(tile, {.at = {11, 11}, .size = {176, 100}}, 88);

  item.refInactiveObjects = tile.AddChild("locked");
  parts::Icon(*item.refInactiveObjects, {120, 58}, 42, "icon/ui/alarm");
  Node& well = parts::Slate(*item.refInactiveObjects, {.at = {11, 120}, .size = {176, 42}});
  item.txtTimeLeft = parts::Text(well, {.size = well.size, .style = parts::Aligned(parts::Title(20), Align::Centre)});

  item.refActiveObjects = tile.AddChild("unlocked");
  Node& filling = item.refActiveObjects->AddChild("filling");
  item.refNotCollectable = filling;
  item.txtProgress = parts::Text(
      filling,
      {.at = {11, 114}, .size = {176, 24}, .style = parts::Aligned(parts::Body(16, tint::Ink), Align::Centre)});
  item.sldrProgressBar = parts::Bar(filling, {.at = {11, 140}, .size = {176, 20}});
  item.refCollectable =
      parts::Button(*item.refActiveObjects, {.at = {11, 118}, .size = {176, 48}, .text = "Shop/open", .onClick = press})
          .node;
  return item;
}

Label& AddNote(Node& box, const parts::Words& text) {
  return parts::Text(
      box.AddChild("note"),
      {.at = {36, 306}, .size = {408, 88}, .text = text, .style = parts::Aligned(parts::Reading(), Align::Centre)});
}

Button& AddWatchButton(Node& note, Callback<> onClick) {
  return parts::Button(
      note, {.at = {110, 398}, .size = {260, 68}, .text = "Clip/watch", .icon = "icon/ui/clip", .onClick = onClick});
}

void AddRerollDialog(Node& scene, BattleChestUI& ui) {
  auto [dialog, box] = parts::AddDialog(scene, {});
  ui.suiChestRerollPopup = dialog;
  ui.txtRerollChestName =
      parts::Text(box, {.at = {40, 36}, .size = {400, 44}, .style = parts::Aligned(parts::Title(), Align::Centre)});
  ui.currentRerollBattleChestAnimObject = AddChestView(box, {.at = {26, 87}, .size = {428, 212}}, 140);
  ui.txtRerollOffer = AddNote(box, {});
  ui.refRerollObject = ui.txtRerollOffer->node.Parent();
  AddWatchButton(*ui.refRerollObject, Bind(ui, &BattleChestUI::RerollThat));
  ui.refNoClip = AddNote(box, "Chest/reroll_soon").node.Parent();
  AddWatchButton(*ui.refNoClip, {}).SetInteractable(false);
  ui.refRerollMax = AddNote(box, "Chest/rerolled").node.Parent();
  parts::Button(*ui.refRerollMax,
                {.at = {160, 408}, .text = "Generic/g_ok", .onClick = Bind(dialog, &StandardUI::OnClosed)});
  ui.refHasFilled = AddNote(box, "Chest/has_filled").node.Parent();
  parts::Button(
      *ui.refHasFilled,
      {.at = {110, 398}, .size = {260, 68}, .text = "Shop/open", .onClick = Bind(ui, &BattleChestUI::OpenThat)});
}

// None that the player has not been shown yet.
int CountFullChests() {
  if (!Player().IsShownLock(TutorialShownLockId::BattleChestIntro)) return 0;
  int full = 0;
  for (int slot = 0; slot < GameConstantData::BattleChestCount; ++slot)
    full += BattleChestController::Instance()->IsFull(slot);
  return full;
}

}  // namespace

void BuildBattleChests(Node& place, const DrawerSlot& slot) {
  BattleChestController::Instance()->CountWavesOf(slot.mode);
  auto& ui = place.Add<BattleChestUI>();
  parts::Text(place, {.at = {4, 0}, .size = {140, 28}, .text = "Chest/title", .style = parts::Title(18)});
  ui.txtMinimumEndlessStage =
      parts::Text(place, {.at = {148, 0}, .size = {440, 28}, .style = parts::Body(15, tint::OnPlum)});
  for (int i = 0; i < GameConstantData::BattleChestCount; ++i) ui.chestItemList.emplace_back(AddTile(ui, i));
  AddRerollDialog(slot.scene, ui);
  MarkWayToChests(slot.properties.switcher->node);
}

void MarkWayToChests(Node& control) {
  BattleChestController::Instance()->RuntimeValueChanged.Add(
      Bind(AddTabBadge(control, CountFullChests), &TabBadge::Refresh));
}
