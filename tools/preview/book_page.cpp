/*
 * Fills one open book with samples of the shared parts, so that text styles, marks and cards can
 * be seen side by side. BuildBookPage makes the wall and the book, then hands the same paper to
 * three builders. They do not measure each other but keep to fixed columns: texts begin at x = 28,
 * marks at 380 and cards at 800. Whoever widens one column has to mind the next.
 */
#include "engine/scene/node.h"
#include "pages.h"
#include "records/ids/card_ids.h"
#include "scenes/parts/parts.h"

using parts::Fixed;

namespace {

// The lines stand 44 apart from y = 24, so the sixth begins at 244 and its box ends at 284, just
// above the slate at 300. One more line would run into the slate.
void BuildTexts(Node& paper) {
  const struct {
    const char* text;
    TextStyle style;
  } lines[] = {{"Title 28", parts::Title(28, tint::Ink)},
               {"Page head 22", parts::Title(22, tint::Ink)},
               {"On a face 20", parts::Aligned(parts::OnFace(20), Align::Left)},
               {"Reading 18", parts::Body(18, tint::Ink)},
               {"Rows 17", parts::Body(17, tint::Ink)},
               {"Captions 14", parts::Body(14, tint::OnPaper)}};
  float y = 24;
  for (const auto& [text, style] : lines) {
    parts::Text(paper, {.at = {28, y}, .size = {300, 40}, .text = Fixed(text), .style = style});
    y += 44;
  }
  Node& well = parts::Slate(paper, {.at = {28, 300}, .size = {300, 150}});
  parts::Text(well,
              {.at = {15, 11},
               .size = {270, 130},
               .text = Fixed("Shares its durian: your cards gain <color=#FFE600>+30%</color> health and the enemies "
                             "lose <color=#FFE600>20%</color> of theirs."),
               .style = parts::Reading()});
}

// The first five rarities are made from the numbers 0 to 4, with tags 40 apart. The discs beside
// them show each size, with and without a text.
void BuildMarks(Node& paper) {
  for (int i = 0; i < 5; ++i) {
    parts::RarityTag(paper, {380, 30 + 40.f * static_cast<float>(i)}, static_cast<CardRarity>(i));
  }
  parts::Disc(paper, {560, 64}, parts::DiscSize::Large, Paint::Sun, Fixed("25"));
  parts::Disc(paper, {640, 64}, parts::DiscSize::Middle, Paint::Lilac, Fixed("26"));
  parts::Disc(paper, {704, 64}, parts::DiscSize::Small, Paint::Leaf);
  parts::Disc(paper, {740, 64}, parts::DiscSize::Small, Paint::Sky);
  parts::PriceButton(
      paper, {.at = {530, 180}, .text = Fixed("Upgrade"), .icon = "icon/currencies/ideas", .price = Fixed("80")});
  // Its x is the middle of the button below: 540 plus half of 200.
  parts::Pointer(paper, {640, 400});
  parts::Button(paper, {.at = {540, 410}, .size = {200, 68}, .text = Fixed("Start")});
}

// The cards are 200 wide and begin 216 apart, which leaves a gap of 16. The second gets its cover
// after its face.
void BuildCards(Node& paper) {
  Node& open = parts::LeafCard(paper, {.at = {800, 30}, .size = {200, 420}});
  parts::CardFace(open, {24, 30}, 152, CardId::FrdPrincess);
  Node& locked = parts::LeafCard(paper, {.at = {1016, 30}, .size = {200, 420}});
  parts::CardFace(locked, {24, 30}, 152, CardId::EggyOsiris);
  parts::LockCover(locked);
}

}  // namespace

void BuildBookPage(Node& root) {
  parts::Wall(root);
  const parts::BookParts book =
      parts::Book(root, {.tabs = {Fixed("Texts"), Fixed("Marks"), Fixed("Cards")}, .isPage = true});
  BuildTexts(book.paper);
  BuildMarks(book.paper);
  BuildCards(book.paper);
}
