#include "cards/decks/deck_pick.h"
#include "core/constants/game_constant_data.h"
#include "core/texts/wx_localization.h"
#include "data/calendar.h"
#include "modes/arena/arena_other_player_instance.h"
#include "modes/arena/arena_ui.h"
#include "online/cloud/arena_season.h"
#include "records/ids/card_ids.h"
#include "scenes/arena/arena_screens.h"
#include "scenes/hub/page_book.h"
#include "scenes/online/online_parts.h"
#include "scenes/parts/parts.h"

namespace {

constexpr Vec2 CellSize{260, 312}, Middle{640, 390};
constexpr int RivalSlots = 5;

// The season has the first of six cells.
Node& AddCell(Node& content, int place) {
  const Vec2 at{468 + 268 * static_cast<float>(place % 3), 66 + 322 * static_cast<float>(place / 3)};
  return parts::Panel(content, {.at = at, .size = CellSize});
}

// Returns the label that counts the cards.
Label& AddCaption(Node& paper, const parts::Words& title, const parts::Words& help) {
  parts::Text(paper, {.at = {251, 13}, .size = {176, 34}, .text = title, .style = parts::Title(22, tint::Ink)});
  const TextStyle style = parts::Paragraph(16, tint::OnPaper);
  parts::Text(paper, {.at = {251, 98}, .size = {176, 120}, .text = help, .style = style});
  Node& well = parts::Slate(paper, {.at = {249, 53}, .size = {110, 36}});
  return parts::Text(well, {.size = well.size, .style = parts::Aligned(parts::Title(17), Align::Centre)});
}

void AddOwnBoards(Node& content, ArenaUI& ui) {
  ui.offBoardPicks = parts::DeckPicks(
      content, GameConstantData::MaxOffenseBoards,
      {.at = {32, 62}, .size = {58, 44}, .step = 62, .onChosen = Bind(ui, &ArenaUI::OnOffBoardPicked)});
  Node& attack = parts::Paper(content, {.at = {16, 104}, .size = {440, 296}});
  ui.playerOffenseBoardDisplay = arena::AddBoard(attack, {13, 11, 224, 272}, arena::Owner::Player);
  ui.txtOffenseCardCount = AddCaption(attack, "Arena/attack", "Arena/attack_help");

  Node& defence = parts::Paper(content, {.at = {16, 412}, .size = {440, 292}});
  ui.playerDefenseBoardDisplay = arena::AddBoard(defence, {13, 9, 224, 272}, arena::Owner::Player);
  ui.txtDefenseCardCount = AddCaption(defence, "Arena/defence", "Arena/defence_help");
  ui.btnDefenseBoardSave = parts::Button(
      defence,
      {.at = {249, 225}, .size = {176, 48}, .text = "Arena/save", .onClick = Bind(ui, &ArenaUI::SaveDefenseBoard)});
}

void AddSeason(Node& cell, ArenaUI& ui) {
  ui.txtSeason =
      parts::Text(cell, {.at = {16, 12}, .size = {228, 38}, .style = parts::Aligned(parts::Title(24), Align::Centre)});
  Node& view = parts::PrizeView(cell, {.at = {17, 54}, .size = {226, 116}});
  parts::Icon(view, {67, 12}, 88, "icon/ui/arena");
  ui.txtPlayerName =
      parts::Text(cell, {.at = {16, 174}, .size = {228, 28}, .style = parts::Aligned(parts::Title(17), Align::Centre)});
  Node& well = parts::Slate(cell, {.at = {50, 204}, .size = {160, 44}});
  ui.txtPlayerRating =
      parts::Text(well, {.size = well.size, .style = parts::Aligned(parts::Title(26, tint::Sun), Align::Centre)});
  const TextStyle note = parts::Paragraph(15, tint::OnPlum, Align::Centre, 1.3f);
  parts::Text(cell, {.at = {16, 256}, .size = {228, 42}, .text = "Arena/not_people", .style = note});
}

ArenaOtherPlayerInstance& AddRival(Node& cell, Callback<> fight) {
  auto& rival = cell.Add<ArenaOtherPlayerInstance>();
  rival.txtPlayerName = parts::Text(cell, {.at = {17, 10}, .size = {150, 30}, .style = parts::Title(19)});
  parts::Icon(cell, {171, 12}, 26, "icon/ui/arena");
  rival.txtPlayerRating =
      parts::Text(cell, {.at = {198, 10}, .size = {49, 30}, .style = parts::Aligned(parts::Title(16), Align::Right)});
  rival.boardDisplay = arena::AddBoard(cell, {15, 44, 230, 209}, arena::Owner::Rival);
  parts::Button(cell, {.at = {15, 257}, .size = {230, 46}, .text = "Arena/fight", .onClick = fight});
  return rival;
}

void AddPage(Node& holder, ArenaUI& ui) {
  Node& page = holder.AddChild("page");
  page.size = CanvasSize;
  hub::OpenAsPage(ui, page);

  online::AddStates(ui, page, Middle, "Arena/why_account");
  ui.refNotAvailable =
      online::AddNotice(*ui.refUserExist, Middle, {CardId::FrdGardener, "Arena/closed", "Arena/closed_detail"});
  ui.refJoinSeasonInterface = online::AddNotice(*ui.refUserExist, Middle,
                                                {CardId::MsiaHangTiger, "Arena/join_title", "Arena/join_detail",
                                                 "Arena/join", Bind(ui, &ArenaUI::JoinCurrentSeason)});

  Node& content = *ui.refContent;
  AddOwnBoards(content, ui);
  AddSeason(AddCell(content, 0), ui);
  for (int id = 0; id < RivalSlots; ++id) {
    ui.arenaOtherPlayerInstances.emplace_back(AddRival(AddCell(content, id + 1), Bind(ui, &ArenaUI::BattleThis, id)));
  }
}

// The season, on the arena's tile in the hub.
class SeasonNews : public Component {
 public:
  explicit SeasonNews(Label& n) : news(n) {}

  void Start() override {
    Calendar::Instance()->DayBegan.Add(Bind(*this, &SeasonNews::ShowSeason));
    ShowSeason();
  }

 private:
  void ShowSeason() { news->SetText(Format(WxLocalization::GetValue("Arena/season"), ArenaSeasonAt(DateTime::Now()))); }

  Ref<Label> news;
};

}  // namespace

Callback<> hub::BuildArena(const Doorway& doorway) {
  Node& holder = doorway.scene.AddChild("arena");
  auto& ui = holder.Add<ArenaUI>();
  AddPage(holder, ui);
  arena::BuildCardPicker(doorway.scene);
  holder.Add<SeasonNews>(*doorway.news);
  return Bind(ui, &ArenaUI::OnOpened);
}
