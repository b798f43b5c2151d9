#include "scenes/taps/taps.h"

#include "cards/home/home_panel.h"
#include "core/constants/game_constant_data.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "engine/base/format.h"
#include "research/challenges/tap_challenge_milestone_controller.h"
#include "research/tap_challenge_upgrade_controller.h"
#include "scenes/hub/entrances.h"
#include "scenes/hub/page_book.h"
#include "scenes/parts/parts.h"

namespace {

// The line on the door.
class TriesNews : public Component {
 public:
  void Start() override {
    Research().TriesTick.Add(Bind(*this, &TriesNews::Refresh));
    WxLocalization::LanguageChanged().Add(Bind(*this, &TriesNews::Refresh));
    Refresh();
  }

 private:
  void Refresh() {
    node.Get<Label>()->SetText(Format(WxLocalization::GetValue("Taps/door_tries"),
                                      Research().CurrentTapChallengeTriesHold(),
                                      TapChallengeUpgradeController::TapChallengeMaxTriesHold));
  }
};

// On the door and on the tab, while the best score has earned a reward that is not claimed yet.
class ScoreRewardMark : public Component {
 public:
  explicit ScoreRewardMark(Label& mark) : badge(mark) {}

  void Start() override {
    Player().RuntimeCareerStatsChanged.Add(Bind(*this, &ScoreRewardMark::Refresh));
    Refresh();
  }

 private:
  void Refresh() { badge->SetText(TapChallengeMilestoneController::CanClaim() ? "!" : ""); }

  Ref<Label> badge;
};

Node& AddPage(Node& paper, const char* name, void (*build)(Node&, Node&), Node& scene) {
  Node& page = paper.AddChild(name);
  page.size = paper.size;
  build(page, scene);
  return page;
}

}  // namespace

Callback<> BuildTaps(const hub::Doorway& doorway) {
  doorway.home.tapChallengeSign = doorway.sign;
  doorway.news->node.Add<TriesNews>();
  Node& tile = doorway.tile.node;
  tile.Add<ScoreRewardMark>(parts::Badge(tile, {tile.size.x - 8, 4}));
  doorway.LockUntil(GameConstantData::TapChallengeMinIndex);

  Node& holder = doorway.scene.AddChild("taps");
  auto& ui = holder.Add<StandardUI>();
  doorway.home.tapChallengeUI = ui;
  const parts::BookParts book =
      parts::Book(holder, {.tabs = {"Taps/challenges", "Taps/research"}, .tabSize = {170, 44}, .isPage = true});
  hub::OpenAsPage(ui, book.node, RewardKind::Stone);
  Node& listTab = book.tabs.At(0).node;
  holder.Add<ScoreRewardMark>(parts::Badge(listTab, {listTab.size.x - 8, 4}));
  Node& list = AddPage(book.paper, "challenges", BuildTapChallengeList, doorway.scene);
  Node& tree = AddPage(book.paper, "research", BuildResearchTree, doorway.scene);
  tree.Hide();
  book.tabs.Chosen.Add([&list, &tree](int tab) {
    list.SetShown(tab == 0);
    tree.SetShown(tab == 1);
  });
  return Bind(ui, &StandardUI::OnOpened);
}
