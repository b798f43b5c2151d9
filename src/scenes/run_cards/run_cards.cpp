#include "scenes/run_cards/run_cards.h"

#include "endless_cards/screen/poker_cards_ui.h"
#include "modes/hud/auto_ui.h"
#include "scenes/battle/sheet.h"
#include "scenes/board/orders.h"
#include "scenes/parts/block.h"
#include "scenes/parts/parts.h"

namespace {

struct Page {
  const char *tab, *icon, *title, *hint;
  void (*build)(Node& page, PokerCardsUI& cards);
};
// In the order of PokerCardsUI::Page. The hint of the offers names a number, so the screen writes it.
constexpr Page Pages[] = {
    {"RunCards/offers", "icon/ui/decks", "RunCards/offers_title", "", BuildOffersPage},
    {"RunCards/suits", "icon/ui/hearts", "RunCards/suits_title", "RunCards/suits_hint", BuildSuitsPage},
    {"RunCards/arcana", "icon/arcana/71", "RunCards/arcana_title", "RunCards/arcana_hint", BuildArcanaPage},
};

constexpr Rect LeftBlock{12, 384, 316, 252}, RightBlock{340, 384, 928, 328};
constexpr Rect FirstTab{25, 463, 290, 48};
constexpr float TabStep = 54;

Node& AddTabLook(Node& button, const Page& page, bool isChosen, PokerCardsUI::Tab& tab) {
  constexpr float Face = FirstTab.h - 4, IconSize = 32;
  Node& look = parts::AddBox(button, parts::BoxAt({}, FirstTab.Size()), isChosen ? "ui/row" : "ui/row/lilac");
  parts::Icon(look, {15, (Face - IconSize) / 2}, IconSize, page.icon);
  const TextStyle name = isChosen ? parts::Title(19, tint::Ink) : parts::Aligned(parts::OnFace(19), Align::Left);
  parts::Text(look, {.at = {58, 0}, .size = {140, Face}, .text = page.tab, .style = name});
  const TextStyle count = parts::Aligned(parts::Body(16, isChosen ? tint::OnPaper : tint::OnPlum), Align::Right);
  tab.counts.emplace_back(parts::Text(look, {.at = {196, 0}, .size = {80, Face}, .style = count}));
  if (!isChosen) parts::LightWith(button, look);
  return look;
}

void AddPage(Node& sheet, const Page& page, PokerCardsUI& cards) {
  const auto index = static_cast<int>(cards.tabs.size());
  PokerCardsUI::Tab& tab = cards.tabs.emplace_back();

  Node& button = sheet.AddChild("tab");
  button.SetBox({FirstTab.x, FirstTab.y + TabStep * static_cast<float>(index), FirstTab.w, FirstTab.h});
  parts::Pressable(button, Bind(cards, &PokerCardsUI::SelectSelections, index), AudioId::SFX_PanelTurnPage);
  tab.button = button;
  tab.activeLook = AddTabLook(button, page, true, tab);
  tab.inactiveLook = AddTabLook(button, page, false, tab);

  Node& content = sheet.AddChild("page");
  tab.page = content;
  parts::Text(content, {.at = {29, 393}, .size = {200, 32}, .text = page.title, .style = parts::Title(24)});
  Label& hint = parts::Text(
      content, {.at = {29, 426}, .size = {286, 24}, .text = page.hint, .style = parts::Body(16, tint::OnPlum)});
  if (index == PokerCardsUI::OffersPage) cards.txtEndlessCardsThresholdInfo = hint;
  page.build(content, cards);
}

// Covers the tabs while a slot waits for its card.
Node& AddChoosingCover(Node& sheet, PokerCardsUI& cards) {
  Node& cover = parts::Paper(sheet, {.at = FirstTab.Position(), .size = {FirstTab.w, 2 * TabStep + FirstTab.h}});
  cover.Hide();
  parts::Text(cover, {.at = {20, 20},
                      .size = {FirstTab.w - 40, 60},
                      .text = "RunCards/choosing",
                      .style = parts::Aligned(parts::Reading(tint::Ink), Align::Centre)});
  parts::Button(cover, {.at = {65, 88},
                        .text = "RunCards/cancel",
                        .colour = Paint::Sky,
                        .onClick = Bind(cards, &PokerCardsUI::SetChoosingSkill, false)});
  return cover;
}

void FillSheet(Node& sheet, PokerCardsUI& cards) {
  parts::Panel(sheet, {LeftBlock.Position(), LeftBlock.Size()});
  parts::Panel(sheet, {RightBlock.Position(), RightBlock.Size()});
  Node& well = parts::Slate(sheet, {.at = {231, 395}, .size = {84, 32}});
  cards.txtPicksLeftOnSheet = parts::Text(
      well, {.at = {6, 0}, .size = {72, 32}, .style = parts::Aligned(parts::Title(16, tint::Enough), Align::Centre)});
  for (const Page& page : Pages) AddPage(sheet, page, cards);
  cards.chooseSkillBlocker = AddChoosingCover(sheet, cards);
}

Node& AddOpener(Node& scene, PokerCardsUI& cards) {
  Node& opener = parts::Button(scene, {.at = {16, 284},
                                       .size = {196, 48},
                                       .text = "RunCards/opener",
                                       .icon = "icon/ui/decks",
                                       .colour = Paint::Plum,
                                       .onClick = Bind(cards, &PokerCardsUI::OnOpened)})
                     .node;
  opener.order = order::Screen;
  Node& badge = opener.AddChild("picks");
  cards.refHasCardSelectsLeftIndicator = badge;
  cards.txtCardSelectsLeft = parts::Badge(badge, {184, 4});
  return opener;
}

}  // namespace

void AddRunCards(const EndlessScene& scene) {
  BattleSheet& sheet = AddSheet(scene.root, scene.sheets, "run cards");
  auto& cards = sheet.node.Add<PokerCardsUI>(scene.mode, sheet);
  FillSheet(sheet.Content(), cards);
  scene.mode.refPokerCardsOpener = AddOpener(scene.root, cards);
  BuildSkillPanel(scene.root, scene.mode.autoUI->Panel(), cards);
}
