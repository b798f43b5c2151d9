/*
 * Builds the heroes tab with its two views: an overview of chapters as tiles, and the way through
 * one chapter with its fights and a story below. The tiles are made for good, one per chapter. The
 * fights are a common set, as many as the longest chapter has, for the chapters to share. Clicks
 * and pointing go to the items and to HeroesChallengeUI, which holds references to the widgets.
 */
#include "core/animated/motion.h"
#include "engine/widgets/stack.h"
#include "modes/challenges/bosses/boss_challenge_ui.h"
#include "modes/challenges/heroes/heroes_challenge_items.h"
#include "modes/challenges/heroes/heroes_challenge_ui.h"
#include "modes/challenges/heroes/heroes_chapters.h"
#include "scenes/challenges/challenge_screens.h"
#include "scenes/parts/block.h"
#include "scenes/parts/parts.h"
#include "scenes/shell/backdrop.h"

namespace {

constexpr Vec2 HeroTileSize{396, 272};
// Three tiles and two gaps of 10 take 3 * 396 + 20 = 1208, exactly the width of a row.
constexpr size_t TilesInRow = 3;
constexpr Rect FightReach{-72, -190, 144, 250};  // A plate, with whoever stands on it.
// Measured from the corner of FightReach, this is the fight node's own origin: -72 + 72 and -190 +
// 190 are both 0.
constexpr Vec2 PlateMiddle{72, 190};

HeroesChallengeChapterItem& AddChapter(Node& row, const HeroesChallengeChapterData& chapter) {
  Node& node = row.AddChild("chapter");
  node.size = HeroTileSize;
  auto& item = node.Add<HeroesChallengeChapterItem>();
  ButtonLook look = parts::LookOf(parts::ShapeFor(68), Paint::Sky);
  // A disabled tile keeps its usual look; the cover is what marks it as locked.
  look.disabled = look.normal;
  auto& button = node.Add<Button>(look);
  button.Clicked.Add(Bind(item, &HeroesChallengeChapterItem::SelectThis));
  parts::SoundWith(button);
  item.button = button;
  Node& face = button.Content();
  challenges::AddPoster(face, {9, 9, 378, 200}, chapter.poster);
  item.txtTitle = parts::Text(face, {.at = {64, 214}, .size = {268, 42}, .style = parts::OnFace(22)});
  item.txtProgress = parts::Text(face, {.at = {332, 214}, .size = {52, 42}, .style = parts::OnFace(17)});

  // A child of the tile and not of the button's face, so it lies above the button.
  Node& cover = parts::LockCover(node, 56, 62);
  parts::Text(cover,
              {.at = {8, 126}, .size = {380, 30}, .text = "Challenges/finish_chapter", .style = parts::OnFace(18)});
  item.refLocked = cover;
  return item;
}

void AddChapters(HeroesChallengeUI& ui) {
  Node& view = *ui.refAllChapterView;
  Node* row = nullptr;
  for (const HeroesChallengeChapterData& chapter : HeroesChapters::All()) {
    // True for the very first chapter too, so the row is set before it is used.
    if (ui.chapterItems.size() % TilesInRow == 0) {
      row = &view.AddChild("row");
      // The second row begins 12 below the first, as 125 + 272 + 12 = 409. There are places for
      // two rows, that is six chapters.
      row->SetBox({36, ui.chapterItems.empty() ? 125.f : 409.f, 1208, HeroTileSize.y});
      row->Add<Stack>(Axis::Row, StackRules{.gap = 10, .along = Side::Middle});
    }
    ui.chapterItems.emplace_back(AddChapter(*row, chapter));
  }
}

// In the chapter's view. They go down and up in turn.
Vec2 PlaceOfFight(size_t index) { return {118 + 166 * static_cast<float>(index), index % 2 == 0 ? 330.f : 222.f}; }

void AddFootsteps(Node& item, Vec2 towards) {
  // From fight 1 back to fight 0 the way is {-166, 108}, so the middle step is centred on {-83,
  // 54}. The shares keep clear of both plates.
  for (const float share : {0.36f, 0.5f, 0.64f}) {
    const Vec2 at = towards * share;
    parts::AddBox(item, {at.x - 7, at.y - 5, 14, 10}, "ui/disc", tint::Sand);
  }
}

HeroesChallengeSelectionItem& AddFight(Node& view, size_t index) {
  Node& node = view.AddChild("fight");
  node.position = PlaceOfFight(index);
  auto& item = node.Add<HeroesChallengeSelectionItem>();
  // The steps lead back to the fight before, so the first one has none. The position must be set
  // by now, as the way is measured from it.
  if (index > 0) AddFootsteps(node, PlaceOfFight(index - 1) - node.position);
  Node& touch = node.AddChild("plate");
  touch.SetBox(FightReach);
  touch.order = 1;  // Above the footsteps to the next fight.
  item.button = parts::Pressable(touch, Bind(item, &HeroesChallengeSelectionItem::SelectThis));
  auto& area = touch.Add<PointerArea>();
  area.Entered.Add(Bind(item, &HeroesChallengeSelectionItem::OnPointedAt));
  area.Exited.Add(Bind(item, &HeroesChallengeSelectionItem::OnPointerLeft));
  item.plate = parts::Plate(touch, PlateMiddle, parts::PlateKind::Own, 144);
  item.beckon = item.plate->node.Add<Beckon>(1.08f);
  BrightenWith(*item.button, *item.plate);

  Node& hero = touch.AddChild("hero");
  Label& number = parts::Text(
      touch, {.size = {144, 36}, .text = parts::Fixed(std::to_string(index + 1)), .style = parts::OnFace(26)});
  // Has to be called before the number is in its proper place, since its height is set here.
  // NoCard removes the figure and lifts the number to the middle of the plate, at 169; with a
  // figure it goes below the feet, at 204.
  item.showHero = [&hero, &number](CardId id) {
    const bool isThere = id != NoCard;
    if (Figure* before = hero.GetInChildren<Figure>()) before->node.Destroy();
    if (isThere) challenges::AddActor(hero, {id, PlateMiddle + Vec2{0, 6}, 0.8f, true});
    number.node.position.y = PlateMiddle.y + (isThere ? 14 : -21);
  };
  return item;
}

// Of the fight that is pointed at, otherwise of the next one, with the way into it.
void AddStory(Node& parent, HeroesChallengeUI& ui) {
  Node& paper = parts::LeafCard(parent, {.at = {80, 586}, .size = {1120, 90}});
  ui.txtTitle = parts::Text(paper, {.at = {22, 7}, .size = {620, 30}, .style = parts::Title(22, tint::Ink)});
  const TextStyle words = parts::Paragraph(16, tint::Ink, Align::Left, parts::Dense);
  ui.txtDescription = parts::Text(paper, {.at = {22, 38}, .size = {640, 46}, .style = words});
  ui.txtStage = parts::Text(paper, {.at = {690, 10}, .size = {196, 30}, .style = parts::Body(17, tint::OnPaper)});
  ui.btnFight = parts::Button(
      paper,
      {.at = {916, 19}, .size = {184, 48}, .text = "Arena/fight", .onClick = Bind(ui, &HeroesChallengeUI::FightThis)});
  const auto [line, gems] = challenges::AddFirstWin(paper, {690, 40}, 196);
  ui.txtFirstClearReward = gems;
  ui.refFirstClear = line;
}

void AddWay(HeroesChallengeUI& ui) {
  Node& way = *ui.refCurrentChapterView;
  ui.txtChapter = challenges::AddHeading(way, Bind(ui, &HeroesChallengeUI::ExitChapter));
  Node& view = parts::View(way, {.at = {36, 173}, .size = {1208, 514}, .shift = {36, 0}, .scale = 1});
  // Looked up while the view is still without fights, which bring images of their own.
  ui.imgScenery = view.GetInChildren<Image>();
  size_t longest = 0;
  for (const auto& chapter : HeroesChapters::All()) longest = std::max(longest, chapter.challenges.size());
  Node& fights = view.AddChild("fights");
  // Leaves equal room before the first and after the last fight. With six of them in a view of
  // 1208 the shift is (1208 - 118 - 948) / 2 = 71, so both margins are 189. The maximum with 1
  // keeps the unsigned index from wrapping when there are no fights.
  fights.position.x = (view.size.x - PlaceOfFight(0).x - PlaceOfFight(std::max<size_t>(longest, 1) - 1).x) / 2;
  for (size_t i = 0; i < longest; ++i) ui.selectionItems.emplace_back(AddFight(fights, i));
  AddStory(way, ui);
}

}  // namespace

HeroesChallengeUI& challenges::BuildHeroesTab(Node& tab, BossChallengeUI& page) {
  auto& ui = tab.Add<HeroesChallengeUI>();
  ui.root = tab;
  ui.page = page;
  // Both views must be set before AddChapters and AddWay, which build into them.
  ui.refAllChapterView = tab.AddChild("chapters");
  ui.refCurrentChapterView = tab.AddChild("way");
  AddChapters(ui);
  AddWay(ui);
  return ui;
}
