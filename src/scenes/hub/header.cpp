#include <algorithm>

#include "cards/home/home_panel.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "data/player_name.h"
#include "engine/base/format.h"
#include "engine/widgets/stack.h"
#include "records/ids/card_ids.h"
#include "records/ids/endless_constants.h"
#include "scenes/hub/entrances.h"
#include "scenes/hub/page_book.h"
#include "scenes/hub/screens.h"
#include "scenes/online/online_screens.h"
#include "scenes/parts/block.h"
#include "scenes/parts/counters.h"
#include "scenes/parts/parts.h"
#include "scenes/shell/settings.h"

namespace {

class Profile : public Component {
 public:
  Profile(Label& n, Label& s) : name(n), stage(s) {}

  void Awake() override {
    Player().RuntimePlayerNameChanged.Add(Bind(*this, &Profile::Refresh));
    Player().RuntimeMaxEndlessIndexChanged.Add(Bind(*this, &Profile::Refresh));
    WxLocalization::LanguageChanged().Add(Bind(*this, &Profile::Refresh));
    Refresh();
  }

 private:
  void Refresh() {
    const PlayerRuntimeData& data = Player().Data();
    name.SetText(ShownPlayerName(data.playerName));
    const int best = EndlessConstants::StageIndex(data.maxEndlessIndex) + 1;
    const char* term = data.maxEndlessIndex > 0 ? "Generic/g_best_stage" : "Generic/g_new_player";
    stage.SetText(Format(WxLocalization::GetValue(term), best));
  }

  Label& name;
  Label& stage;
};

void AddProfile(Node& header) {
  constexpr Vec2 Size{232, 46};
  Node& profile = header.AddChild("profile");
  profile.SetBox({16, 8, Size.x, Size.y});
  Button& button = profile.Add<Button>(parts::LookOf(parts::ShapeFor(Size.y), Paint::Plum));
  button.Clicked.Add(hub::BuildAccount(*header.Parent()));
  parts::SoundWith(button);
  Node& face = button.Content();
  parts::Thumbnail(face, {6, 4}, 34, CardId::FrdChef);
  Label& name = parts::Text(face, {.at = {52, 2}, .size = {172, 22}, .style = parts::Title(15)});
  Label& stage = parts::Text(face, {.at = {52, 21}, .size = {172, 18}, .style = parts::Body(14, tint::OnPlum)});
  face.Add<Profile>(name, stage);
}

// Gems aside, only there when it matters: what the player has none of yet would only puzzle him.
class Balance : public Component {
 public:
  Balance(const hub::Counter& c, const std::vector<hub::PageBook*>& b) : counter(c), books(b.begin(), b.end()) {}

  void Awake() override {
    BalanceChanged(counter.kind).Add(Bind(*this, &Balance::Appear));
    PanelsController::Instance()->PanelsStateChanged.Add(Bind(*this, &Balance::Appear));
    for (const auto& book : books) book->OpenedOrClosed.Add(Bind(*this, &Balance::Appear));
    Appear();
  }

 private:
  void Appear() { node.Parent()->SetShown(Matters()); }

  bool Matters() const {
    using enum hub::Counter::Where;
    if (counter.where == Everywhere) return true;
    for (const auto& book : books) {
      if (book && book->node.IsShown()) return book->currency == counter.kind;
    }
    const PanelsController& pages = *PanelsController::Instance();
    if (counter.spent && pages.IsCurrent(*counter.spent)) return true;
    return BalanceOf(counter.kind) > 0 && counter.where == (pages.IsCurrent(hub::UpgradesPanel) ? Upgrades : Elsewhere);
  }

  const hub::Counter counter;
  std::vector<Ref<hub::PageBook>> books;
};

Callback<> WayTo(std::optional<hub::PanelId> page) {
  if (!page) return {};
  return [id = *page] {
    PanelsController& panels = *PanelsController::Instance();
    if (!panels.IsCurrent(id)) panels.OpenPanel(id);
  };
}

// Ideas and stones run into the millions, and gems share their room with the plus.
float WidthFor(RewardKind kind) {
  return kind == RewardKind::Gem || kind == RewardKind::Idea || kind == RewardKind::Stone ? 148 : 122;
}

void AddBalances(Node& header) {
  Node& row = header.AddChild("balances");
  row.SetBox({268, 10, 930, 40});
  row.Add<Stack>(Axis::Row, StackRules{.gap = 12});
  const auto books = header.Parent()->GetAllInChildren<hub::PageBook>();
  auto& home = *header.Parent()->GetInChildren<HomePanel>();
  for (const hub::Counter& counter : hub::Counters()) {
    Label& label =
        parts::BalanceCounter(row, counter.kind, {.width = WidthFor(counter.kind), .onPlus = WayTo(counter.more)});
    label.node.Add<Balance>(counter, books);
    if (counter.more) home.gumTopObjects.emplace_back(label.node.Parent()->GetInChildren<Button>()->node);
  }
}

// Elsewhere, its place is that of the page's close button.
class OnlyAtHome : public Component {
 public:
  void Awake() override { PanelsController::Instance()->PanelsStateChanged.Add(Bind(*this, &OnlyAtHome::Refresh)); }

 private:
  void Refresh(bool) {
    const PanelProperties* page = PanelsController::Instance()->CurrentPanel();
    node.SetShown(!page || page->id == hub::HomePanelId);  // Its tab can be pressed at home, too.
  }
};

}  // namespace

Node& hub::BuildHeader(Node& root) {
  Node& header = root.AddChild("header");
  AddProfile(header);
  AddBalances(header);
  Button& gear = parts::IconButton(root, {.at = {1216, 8}, .icon = "icon/ui/gear"});
  gear.Clicked.Add(Bind(AddSettings(root), &StandardUI::OnOpened));
  gear.node.Add<OnlyAtHome>();
  return header;
}
