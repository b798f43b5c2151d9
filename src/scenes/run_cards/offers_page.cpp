#include "endless_cards/poker_cards_data.h"
#include "endless_cards/screen/poker_cards_ui.h"
#include "engine/widgets/grid.h"
#include "scenes/parts/block.h"
#include "scenes/parts/parts.h"
#include "scenes/run_cards/card_views.h"
#include "scenes/run_cards/run_cards.h"

namespace {

constexpr Rect Room{355, 399, 894, 294};
constexpr float Gap = 8;
constexpr Vec2 CardSize{88, 124}, PillSize{176, 24};

// Where the parts of an offer stand.
struct TileShape {
  Vec2 size;
  Vec2 cardMiddle;
  float cardScale;
  Rect name, description;
  Vec2 pill;
  Align align;
};
constexpr TileShape Wide{{443, 143}, {61, 70}, 1, {121, 8, 306, 28}, {121, 37, 308, 72}, {121, 108}, Align::Left};
constexpr TileShape Tall{{292, 294},         {146, 84}, 1.12f,        {12, 158, 268, 28},
                         {14, 186, 264, 70}, {58, 257}, Align::Centre};

// One offer: the card beside its text in a row of two columns, above it in one of three.
class OfferTile : public Component {
 public:
  OfferTile(PokerCardsCardSelect& v, Grid& g) : view(v), grid(g) {}

  void Layout() override {
    const TileShape& shape = grid.rules.columns == 2 ? Wide : Tall;
    if (&shape == shownShape && view.Id() == shownCard) return;
    shownShape = &shape;
    shownCard = view.Id();
    Arrange(shape);
    Dress(PokerCardsConstant::IsArcanum(shownCard));
  }

  Ref<Node> ground, card, skillNote;

 private:
  void Arrange(const TileShape& shape) {
    node.size = ground->size = shape.size;
    grid.rules.step = shape.size + Vec2{Gap, Gap};
    grid.Arrange();
    card->position = shape.cardMiddle - CardSize * 0.5f;
    view.imgBG->node.scale = {shape.cardScale, shape.cardScale};
    view.txtFullName->node.SetBox(shape.name);
    view.txtDesc->node.SetBox(shape.description);
    view.txtFullName->style.align = view.txtDesc->style.align = shape.align;
    view.refOwnedCount->position = skillNote->position = shape.pill;
  }

  void Dress(bool isArcanum) {
    ground->Get<Image>()->SetPicture(isArcanum ? "ui/row/arcana" : "ui/row");
    skillNote->SetShown(isArcanum);
    // An arcanum's picture is a square with the card in its middle.
    const float width = isArcanum ? CardSize.y : CardSize.x;
    view.imgBG->node.SetBox({(CardSize.x - width) / 2, 0, width, CardSize.y});
  }

  PokerCardsCardSelect& view;
  Grid& grid;
  const TileShape* shownShape = nullptr;
  PokerCardsId shownCard = PokerCardsId::Undefined;
};

Node& AddCard(Node& tile, PokerCardsCardSelect& view) {
  constexpr Vec2 RankSize{34, 28}, Corner{6, 6};
  constexpr float SymbolSize = 46;
  Node& card = tile.AddChild("card");
  card.size = CardSize;
  Node& face = parts::AddBox(card, parts::BoxAt({}, CardSize), {});
  view.imgBG = face.Get<Image>();
  view.imgFlower = parts::Icon(face, (CardSize - Vec2{SymbolSize, SymbolSize + 3}) * 0.5f, SymbolSize, {});
  const TextStyle rank = parts::Aligned(parts::Title(23), Align::Centre);
  view.txtNumber = parts::Text(face, {.at = Corner, .size = RankSize, .style = rank});
  view.txtNumberUpsideDown =
      parts::Text(face, {.at = CardSize - RankSize - Corner - Vec2{0, 3}, .size = RankSize, .style = rank});
  view.txtNumberUpsideDown->node.angle = 180;
  return card;
}

Label& AddPill(Node& tile, const parts::Words& text, Colour colour) {
  Node& pill = parts::Slate(tile, {.size = PillSize});
  return parts::Text(pill, {.at = {6, 0},
                            .size = PillSize - Vec2{12, 0},
                            .text = text,
                            .style = parts::Aligned(parts::Body(14, colour), Align::Centre)});
}

PokerCardsCardSelect& AddOffer(Grid& row) {
  PokerCardsCardSelect& view = AddPressableView(row.node, {}, "offer");
  auto& tile = view.node.Add<OfferTile>(view, row);
  tile.ground = parts::AddBox(view.node, {}, "ui/row");
  tile.card = AddCard(view.node, view);
  parts::GrowWith(view.node, *tile.card);
  view.txtFullName = parts::Text(view.node, {.style = parts::Title(19, tint::Ink)});
  const TextStyle reading = parts::Paragraph(17, tint::Ink, Align::Left, 1.3f);
  view.txtDesc = parts::Text(view.node, {.style = reading});
  view.txtOwnedCount = AddPill(view.node, {}, tint::White);
  view.refOwnedCount = view.txtOwnedCount->node.Parent();
  tile.skillNote = AddPill(view.node, "RunCards/skill", tint::Sun).node.Parent();
  return view;
}

}  // namespace

void BuildOffersPage(Node& page, PokerCardsUI& cards) {
  Node& row = page.AddChild("offers");
  row.SetBox(Room);
  Grid& grid = row.Add<Grid>(GridRules{.fits = false});
  cards.refHasCardSelects = row;
  cards.cardsGridLayoutGroup = grid;
  const int count = SO_PokerCardsStaticData::Instance().cardSelectMaxCount + 1;
  for (int i = 0; i < count; ++i) cards.cardSelectList.emplace_back(AddOffer(grid));
  cards.refHasNoCardSelects =
      parts::Text(page, {.at = Room.Position(),
                         .size = Room.Size(),
                         .text = "RunCards/nothing_left",
                         .style = parts::Aligned(parts::Title(22, tint::OnPlum), Align::Centre)})
          .node;
}
