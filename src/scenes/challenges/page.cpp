/*
 * Puts the challenges page together and ties it to its door in the hub. Three tabs are built into
 * one book, and a single handler on the tab row decides which of them is in sight. The caller gets
 * back the callback that opens the page.
 */
#include "cards/decks/deck_screen.h"
#include "cards/home/home_panel.h"
#include "core/constants/game_constant_data.h"
#include "core/texts/counted_text.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "modes/challenges/bosses/boss_challenge_ui.h"
#include "modes/challenges/heroes/heroes_challenge_ui.h"
#include "scenes/challenges/challenge_screens.h"
#include "scenes/hub/entrances.h"
#include "scenes/hub/page_book.h"
#include "scenes/parts/parts.h"

namespace {

// "36 tickets", under the name of the door.
class TicketNews : public Component {
 public:
  void Awake() override {
    // Subscribing gives no text yet, so Refresh is also called once by hand. The language counts
    // as well, because the text is composed here and not looked up by the label.
    Player().RuntimeBossTicketChanged.Add(Bind(*this, &TicketNews::Refresh));
    WxLocalization::LanguageChanged().Add(Bind(*this, &TicketNews::Refresh));
    Refresh();
  }

 private:
  void Refresh() { node.Get<Label>()->SetText(CountedText("Challenges/tickets", Player().Data().bossTicket)); }
};

void DressDoor(const hub::Doorway& doorway, BossChallengeUI& ui) {
  doorway.news->node.Add<TicketNews>();
  doorway.LockUntil(GameConstantData::BossChallengeMinIndex);
  doorway.home.bossChallengeSign = doorway.sign;
  doorway.home.refBossChallengeButton = doorway.tile.node;
  doorway.home.bossChallengeUI = ui;
}

Node& AddTab(Node& book, const char* name) {
  Node& tab = book.AddChild(name);
  tab.size = CanvasSize;
  // Hidden until the handler of the tab row shows it.
  tab.Hide();
  return tab;
}

}  // namespace

Callback<> challenges::BuildPage(const hub::Doorway& doorway) {
  Node& holder = doorway.scene.AddChild("challenges");
  auto& ui = holder.Add<BossChallengeUI>();
  ui.deckScreen = doorway.scene.Get<DeckScreen>();
  const parts::BookParts book =
      parts::Book(holder, {.tabs = {"Challenges/bosses", "Challenges/heroes", "Challenges/draft"}, .isPage = true});
  hub::OpenAsPage(ui, book.node, RewardKind::BossTicket);

  Node& bosses = AddTab(book.node, "bosses");
  BuildBossesTab(bosses, ui);
  HeroesChallengeUI& heroes = BuildHeroesTab(AddTab(book.node, "heroes"), ui);
  ui.heroes = heroes;
  Node& draft = AddTab(book.node, "draft");
  BuildDraftTab(draft);
  ui.chooseTab = Bind(book.tabs, &parts::TabRow::Choose);
  // Runs for each choice of a tab. The heroes tab is not switched with SetShown like its
  // neighbours but told that it is opened or closed, so OnClosed also comes on a change between
  // the other two.
  book.tabs.Chosen.Add([&ui, &bosses, &heroes, &draft](int tab) {
    bosses.SetShown(tab == BossChallengeUI::Bosses);
    // Returning to the bosses starts from their main view, whatever was open there before.
    if (tab == BossChallengeUI::Bosses) ui.BackToMain();
    if (tab == BossChallengeUI::Heroes) {
      heroes.OnOpened();
    } else {
      heroes.OnClosed();
    }
    draft.SetShown(tab == BossChallengeUI::Draft);
  });
  // The page opens on the bosses, whichever tab was chosen last. Going through Choose lets the tab
  // row and the handler above follow.
  ui.UIOpened.Add(Bind(book.tabs, &parts::TabRow::Choose, BossChallengeUI::Bosses));
  DressDoor(doorway, ui);
  return Bind(ui, &BossChallengeUI::OnOpened);
}
