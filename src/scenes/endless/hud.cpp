#include "scenes/endless/hud.h"

#include "board/sides/player_deck.h"
#include "core/ui/standard_ui.h"
#include "modes/endless/endless_gameplay.h"
#include "scenes/battle/auto_panel.h"
#include "scenes/battle/boss_entrance.h"
#include "scenes/battle/boss_hud.h"
#include "scenes/battle/brains_bar.h"
#include "scenes/battle/level_panel.h"
#include "scenes/battle/sheet.h"
#include "scenes/battle/wave_bar.h"
#include "scenes/board/battlefield.h"
#include "scenes/board/deck_ring.h"
#include "scenes/board/orders.h"
#include "scenes/board/slingshot.h"
#include "scenes/details/card_popout.h"
#include "scenes/endless/drawer.h"
#include "scenes/endless/first_card_hint.h"
#include "scenes/endless/start_dog.h"
#include "scenes/parts/parts.h"
#include "scenes/progress/milestone_reminder.h"
#include "scenes/shell/leave_question.h"
#include "scenes/shell/settings.h"

namespace {

void AddCorner(Node& scene, EndlessGameplay& mode) {
  Node& corner = scene.AddChild("corner");
  corner.order = order::Screen;
  parts::IconButton(corner,
                    {.at = {16, 12}, .icon = "icon/ui/house", .onClick = Bind(mode, &EndlessGameplay::GoHomeScreen)});
  parts::IconButton(
      corner, {.at = {72, 12}, .icon = "icon/ui/gear", .onClick = Bind(AddSettings(scene), &StandardUI::OnOpened)});
  mode.suiBackToHome = AddLeaveQuestion(scene, {.asker = CardId::MsiaTehTariker,
                                                .title = "Battle/go_home_title",
                                                .question = "Battle/go_home_question",
                                                .leave = "Battle/go_home",
                                                .onLeave = Bind(mode, &EndlessGameplay::GoHomeScreen)});
}

void ShowDetails(Card& card) { PopoutCardInfoController::Instance()->Popout(card.Id()); }

}  // namespace

void BuildEndlessHud(Node& scene, EndlessGameplay& mode, const Battlefield& battlefield, const TapParts& taps) {
  Node& cloth = parts::Cloth(scene);
  cloth.order = order::Cloth;
  AddCorner(scene, mode);
  BuildWaveBar(scene, mode);
  BuildBossTimer(scene, mode);
  BuildBossEscape(scene, mode);
  BuildBossEntrance(battlefield.field, mode);
  AutoUI& autoPanel = BuildAutoPanel(scene, battlefield.hand, taps.autoTap);
  BuildDeckRing(battlefield);
  BuildStartDog(battlefield.field, mode);
  AddFirstCardHint(battlefield.hand, mode);
  Node& reminder = BuildMilestoneReminder(scene, mode);

  auto& room = scene.AddChild("sheet room")
                   .Add<SheetRoom>(
                       battlefield.field,
                       std::vector<Ref<Node>>{battlefield.hand.node, battlefield.deck.node, taps.slingshot, reminder});
  AddCardPopout(scene);
  battlefield.hand.CardHoldDone.Add(ShowDetails);
  BuildDrawer(scene, mode, room, autoPanel);
  BattleSheet& levels = BuildLevelPanel(scene, room, mode, taps.tap);
  BuildBrainsBar(scene, mode, battlefield.brains.Collector(),
                 Bind(static_cast<StandardUI&>(levels), &StandardUI::OnOpened));
}
