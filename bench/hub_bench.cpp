#include <benchmark/benchmark.h>

#include "cards/decks/deck_screen.h"
#include "data/player.h"
#include "engine/draw/screen.h"
#include "engine/scene/world.h"
#include "engine/system/app.h"
#include "meta/days/daily_controller.h"
#include "meta/shops/shop_stock.h"
#include "meta/shops/shop_ui.h"
#include "records/ids/scene_ids.h"
#include "scenes/all_scenes.h"
#include "scenes/long_lived.h"

namespace {

// The deck editor of somebody who owns all cards.
class RichHub {
 public:
  RichHub() {
    AddAllScenes(app.scenes);
    MakeLongLivedObjects();
    DailyController::Instance()->disable = true;
    PlayerDataController& player = Player();
    player.cardsList = CardListFiltSort::Catalogue();
    for (const CardId id : player.cardsList) player.Data().cardsDict[id] = 1;
    Enter();
  }
  void Enter() {
    app.scenes.Load(SceneId::Deck);
    app.Step();
    app.Step();
  }
  void OpenEditor() {
    DeckScreen::Instance()->GoToPreparation(0);
    app.Step();
  }
  CardInventoryPanelController& Inventory() { return *DeckScreen::Instance()->cardInventoryController; }

  App app{{.hasWindow = false, .preferences = {}}};
};

void OpenDeckEditor(benchmark::State& state) {
  RichHub hub;
  for (auto _ : state) {
    state.PauseTiming();
    hub.Enter();
    state.ResumeTiming();
    hub.OpenEditor();
  }
}
BENCHMARK(OpenDeckEditor)->Unit(benchmark::kMillisecond);

void TurnPageOf99Cards(benchmark::State& state) {
  RichHub hub;
  hub.OpenEditor();
  for (auto _ : state) {
    hub.Inventory().MoveRight();
    hub.Inventory().MoveLeft();
  }
}
BENCHMARK(TurnPageOf99Cards)->Unit(benchmark::kMillisecond);

void SortAndSearch99Cards(benchmark::State& state) {
  RichHub hub;
  hub.OpenEditor();
  CardListSortUI& bar = *hub.Inventory().cardListSortUI;
  for (auto _ : state) {
    bar.SetSortIndex(CardListSortUI::Name);
    bar.searchField->SetText("friend female");
    bar.ClickSearch();
    bar.ClickReset();
  }
}
BENCHMARK(SortAndSearch99Cards)->Unit(benchmark::kMillisecond);

// From the first frame of the machine to the last card, again and again.
void FrameOfAPackOpeningWithDrawing(benchmark::State& state) {
  constexpr int FramesAPack = 240;
  RichHub hub;
  Screen screen("bench", false);
  screen.Open();
  ShopUI& shop = *World::Get().SceneRoot().GetInChildren<ShopUI>();
  int frame = 0;
  for (auto _ : state) {
    if (frame++ % FramesAPack == 0) shop.AcquiredCardPack(*ShopStock::Instance().offers[0].pack);
    hub.app.Step();
    screen.DrawFrame();
  }
}
BENCHMARK(FrameOfAPackOpeningWithDrawing)->Unit(benchmark::kMillisecond)->Iterations(480);

}  // namespace
