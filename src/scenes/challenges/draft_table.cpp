/*
 * Builds the sheet on which cards are drafted: an offer of cards to pick from above a row of slots
 * for the deck. The UI component and the picker sit on the root, while what they show hangs below
 * a table that starts hidden. A click on an offered card reaches the picker as an index, and the
 * picker is handed to the UI once its cards are in place.
 */
#include "core/animated/motion.h"
#include "core/dialogs/pop_up.h"
#include "engine/widgets/stack.h"
#include "modes/challenges/draft/draft_challenge_ui.h"
#include "modes/challenges/draft/draft_rules.h"
#include "scenes/board/orders.h"
#include "scenes/challenges/challenge_screens.h"
#include "scenes/parts/block.h"
#include "scenes/parts/parts.h"

namespace {

// Three cards of 290 with two gaps of 16 take 902, which leaves 29 on either side of the 960 wide
// panel and matches the slate below.
constexpr size_t CardPickCount = 3;

DraftCardPick& AddPick(Node& row, Callback<> choose) {
  constexpr Vec2 Size{290, 462};
  Node& card = parts::LeafCard(row, {.size = Size});
  auto& pick = card.Add<DraftCardPick>();
  pick.cardUI = parts::CardFace(card, {67, 12}, 156);
  // The bump sits on the face's own node, so it acts on the picture and not on the texts and
  // button around it.
  pick.bump = pick.cardUI->node.Add<Bump>();
  pick.txtStats = parts::Text(
      card,
      {.at = {15, 234}, .size = {260, 26}, .style = parts::Aligned(parts::Body(16, tint::OnPaper), Align::Centre)});
  Node& slate = parts::Slate(card, {.at = {12, 262}, .size = {266, 132}});
  // The longest skills take seven lines.
  const TextStyle skill = parts::Paragraph(15, tint::White, Align::Centre, 1.18f);
  pick.txtSkill = parts::CentredText(slate, {.at = {8, 3}, .size = {250, 126}, .style = skill});
  parts::Button(card, {.at = {45, 401}, .size = {200, 48}, .text = "Challenges/pick", .onClick = std::move(choose)});
  return pick;
}

DraftCardDeck& AddSlot(Node& row) {
  constexpr float Size = 68;
  Node& slot = row.AddChild("slot");
  slot.size = {Size, Size};
  parts::AddBox(slot, {4, 4, Size - 8, Size - 8}, "ui/thumb/empty").alpha = 0.3f;  // A picture covers all of it.
  auto& deck = slot.Add<DraftCardDeck>();
  deck.thumbnail = parts::Thumbnail(slot, {}, Size);
  return deck;
}

Node& AddRow(Node& parent, const Rect& box, float gap) {
  Node& row = parent.AddChild("row");
  row.SetBox(box);
  row.Add<Stack>(Axis::Row, StackRules{.gap = gap, .along = Side::Middle});
  return row;
}

}  // namespace

// Above the board and its panels, but not above the way home in the corner.
DraftChallengeUI& challenges::BuildDraftTable(Node& root) {
  auto& ui = root.Add<DraftChallengeUI>();
  auto& picker = root.Add<DraftChallengeCardPicker>();
  Node& table = root.AddChild("draft table");
  // Built out of sight; nothing here shows it again.
  table.Hide();
  table.order = order::Sheets;
  table.size = CanvasSize;
  table.Add<PopUp>();
  parts::Shade(table);
  // The root must already have its corner when this runs, as the result of the search is used
  // unchecked.
  root.FindChild("corner")->order = order::Sheets + 1;
  Node& panel = parts::Panel(table, {.at = {160, 24}, .size = {960, 672}});
  parts::Awning(panel, Paint::Sky).position = {0, -2};
  ui.txtProgress =
      parts::Text(panel, {.at = {40, 40}, .size = {880, 44}, .style = parts::Aligned(parts::Title(), Align::Centre)});

  Node& offer = AddRow(panel, {0, 94, 960, 462}, 16);
  for (size_t i = 0; i < CardPickCount; ++i) {
    // Each button keeps its own index by value, so the order of cardPickers has to match the order
    // of the cards in the row.
    picker.cardPickers.emplace_back(AddPick(offer, Bind(picker, &DraftChallengeCardPicker::Choose, i)));
  }
  Node& deck = AddRow(parts::Slate(panel, {.at = {29, 568}, .size = {902, 86}}), {0, 0, 902, 86}, 14);
  // One slot for each pick in the rules. With 68 wide slots and gaps of 14, eleven take 888 of the
  // 902 there are; a twelfth would not fit.
  for (size_t i = 0; i < DraftRules::Instance().picks.size(); ++i) ui.deckSlots.emplace_back(AddSlot(deck));
  picker.root = table;
  ui.picker = picker;
  return ui;
}
