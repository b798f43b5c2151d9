#pragma once

#include <gmock/gmock.h>

#include "board/sides/enemy_controller.h"
#include "endless_cards/poker_cards_data.h"
#include "endless_cards/screen/poker_cards_ui.h"
#include "engine/base/format.h"
#include "records/ids/card_ids.h"
#include "support/endless_run.h"
#include "support/skill_battle.h"

// An endless run before its first wave: nothing happens on the board but what the test puts down and casts.
class RunWithCards : public EndlessRun {
 protected:
  using enum PokerCardsId;

  static PokerCardsUI& Cards() { return *PokerCardsUI::Instance(); }
  static PlateController& Own() { return Mode().GetPlayerPlateController(); }
  static PlateController& Enemies() { return Mode().GetEnemyPlateController(); }
  static const PokerCardsData& RowOf(PokerCardsId id) { return SO_PokerCardsStaticData::Instance().GetData(id); }

  static void Take(std::initializer_list<PokerCardsId> ids) {
    for (const PokerCardsId id : ids) Cards().AddToRuntimeAndApply(id);
    Cards().OnRuntimesModified();
  }

  // Ready, with 100 attack, 50 % crit damage and no luck. It does nothing by itself.
  Card& AddOwn(int plate, float health = 1, CardId id = CardId::NeuPizzaBoy) { return Add(Hand(), id, plate, health); }
  Card& AddEnemy(int plate, float health = 1) { return Add(*Mode().Parts().enemy, CardId::NeuPizzaBoy, plate, health); }

  static Card& Send(CardPlayerController& side, CardId id, int plateId) {
    const Plate& plate = side.PlateController().GetPlate(plateId);
    return *side.CreateCardToBoard({id, plate.RowId(), plate.ColumnId(), 1}, 1, 1, 0);
  }

  // As the number stands in the card's text, where a percentage may read as a factor.
  static double Says(PokerCardsId id, size_t index) {
    const double value = RowOf(id).values.at(index);
    EXPECT_THAT(RowOf(id).Description(),
                testing::AnyOf(testing::HasSubstr(Format("{0}", value)), testing::HasSubstr(Format("{0:x}", value))));
    return value;
  }

  int maxHealth = 1000;

 private:
  Card& Add(CardPlayerController& side, CardId id, int plate, float health) {
    Mode().DisableCardHpBonus();
    Card& card = Send(side, id, plate);
    for (int i = 0; i < 600 && !card.IsReady(); ++i) app.Step();
    SkillBattle::Calm(card, health);
    card.Stats().health = NumberValueMag(Number(maxHealth));
    card.InitWithFirstBuffs();
    card.SetHealthPercent(health);
    return card;
  }
};
