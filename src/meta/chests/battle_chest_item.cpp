/*
 * Draws one chest tile from the values that the chest screen passes in, and sends presses back to
 * that screen with the tile's slot. The screen calls SetState first, then SetProgress for an
 * active chest or SetTime for a waiting one; each picks the matching animation.
 */
#include "meta/chests/battle_chest_item.h"

#include "core/constants/game_constants.h"
#include "core/texts/wx_localization.h"
#include "core/util/time_text.h"
#include "engine/base/format.h"
#include "engine/draw/sprite.h"
#include "engine/motion/animator.h"
#include "engine/text/label.h"
#include "engine/widgets/slider.h"
#include "meta/chests/battle_chest_ui.h"

void BattleChestAnimObject::SetKind(BattleChestId id) {
  using namespace GameConstants;
  // Indexed by the value of the id, so the order must follow the enum, which runs opposite to the
  // table of kinds. An id past the end throws.
  constexpr std::array Prefabs = {BattleChestPrefabCommon, BattleChestPrefabRare, BattleChestPrefabEpic,
                                  BattleChestPrefabLegendary, BattleChestPrefabZhuangBi};
  const BattleChestPrefab& prefab = Prefabs.at(static_cast<size_t>(id));
  wall->look.tint = prefab.wall;
  chest->SetPicture(prefab.icon);
}

void BattleChestAnimObject::Go(const char* state) {
  // Remembered even while hidden; OnShown then plays the latest state.
  currentAnimState = state;
  if (node.IsShown()) node.Get<Animator>()->Continue(state);
}

void BattleChestItem::Init(BattleChestUI& screen, int slot) {
  ui = screen;
  id = slot;
}

void BattleChestItem::ClickedThis() { ui->ClickedThis(id); }

void BattleChestItem::InitVisual(BattleChestId kind) {
  chestId = kind;
  currentBattleChestAnimObject->SetKind(kind);
}

void BattleChestItem::SetState(bool active) {
  refInactiveObjects->SetShown(!active);
  refActiveObjects->SetShown(active);
}

void BattleChestItem::SetProgress(int value, int maxValue) {
  const bool collectable = value >= maxValue;
  refCollectable->SetShown(collectable);
  refNotCollectable->SetShown(!collectable);
  // The text and the bar are left as they were, since their place is taken by the collectable
  // objects. At 3 of 10 the bar stands at 0.3.
  if (collectable) return currentBattleChestAnimObject->GoFull();
  currentBattleChestAnimObject->GoBlending();
  txtProgress->SetText(Format(WxLocalization::GetValue("Chest/waves"), value, maxValue));
  sldrProgressBar->SetQuietly(static_cast<float>(value) / static_cast<float>(maxValue));
}

void BattleChestItem::SetTime(TimeSpan timeLeft) {
  currentBattleChestAnimObject->GoCharging();
  txtTimeLeft->SetText(HoursText(timeLeft));
}
