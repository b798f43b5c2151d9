/*
 * Lays out the single controls, the cards and the palette on one page, in four sections that share
 * the root and nothing else. Buttons fill the upper left, controls the upper right, cards the band
 * below and colours the bottom. Positions are fixed numbers, with running offsets only inside a
 * row, so a section that grows has to be checked against its neighbours. States that normally need
 * a player, such as a pressed button, are set by hand while building.
 */
#include "engine/scene/node.h"
#include "pages.h"
#include "records/ids/card_ids.h"
#include "scenes/parts/parts.h"

using parts::Fixed;

namespace {

constexpr Paint ButtonColours[] = {Paint::Leaf, Paint::Sun, Paint::Sky, Paint::Coral, Paint::Plum};

// Takes the left upper corner of the text, unlike Caption, which takes its middle.
void Heading(Node& root, Vec2 at, const char* text) {
  parts::Text(
      root,
      {.at = at, .size = {600, 24}, .text = Fixed(text), .style = parts::Aligned(parts::OnFace(16), Align::Left)});
}

// Takes the middle of the text and steps back by half of the 140 by 20 box: a middle of 88,562
// puts the corner at 18,552. Callers can thus pass the centre line of whatever stands above.
void Caption(Node& root, Vec2 middle, const std::string& text) {
  parts::Text(root, {.at = middle - Vec2{70, 10},
                     .size = {140, 20},
                     .text = Fixed(text),
                     .style = parts::Aligned(parts::Body(14), Align::Centre)});
}

void BuildButtons(Node& root) {
  Heading(root, {20, 8}, "Buttons");
  // Each row begins below the end of the one before: 36 + 36 is 72, then 80 + 48 is 128, then 138
  // + 68 is 206, and the states follow at 220. A changed height means moving the rows under it.
  constexpr struct {
    const char* name;
    float y, height, textSize;
  } sizes[] = {{"Small", 36, 36, 16}, {"Middle", 80, 48, 18}, {"Large", 138, 68, 24}};
  for (const auto& size : sizes) {
    float x = 20;
    for (const Paint colour : ButtonColours) {
      parts::Button(root, {.at = {x, size.y},
                           .size = {110, size.height},
                           .text = Fixed(size.name),
                           .colour = colour,
                           .textSize = size.textSize});
      // A width of 110 and a gap of 8. The five colours start at 20, 138, 256, 374 and 492, so the
      // row ends at 602, where the priced button and the small panel below end too.
      x += 118;
    }
  }
  parts::Button(root, {.at = {20, 220}, .size = {110, 48}, .text = Fixed("Normal"), .textSize = 17});
  ::Button& pressed =
      parts::Button(root, {.at = {138, 220}, .size = {110, 48}, .text = Fixed("Pressed"), .textSize = 17});
  // The button is fed the events of a real pointer, first entering and then going down. No release
  // follows, so it goes on showing its pressed look.
  pressed.OnPointerEnter({});
  pressed.OnPointerDown({});
  parts::Button(root, {.at = {256, 220}, .size = {110, 48}, .text = Fixed("Disabled"), .textSize = 17})
      .SetInteractable(false);
  parts::PriceButton(root, {.at = {374, 220},
                            .size = {228, 48},
                            .text = Fixed("Priced"),
                            .icon = "icon/currencies/gems",
                            .price = Fixed("150"),
                            .colour = Paint::Sky});

  parts::IconButton(root, {.at = {20, 284}, .icon = "icon/ui/gear"});
  parts::IconButton(root, {.at = {76, 284}, .icon = "icon/ui/search", .colour = Paint::Sky});
  parts::Badge(root, {122, 288}, Fixed("2"));
  parts::CloseButton(root, {134, 286}, {});
  parts::ArrowButton(root, {188, 286}, parts::Way::Left, {}).SetInteractable(false);
  parts::ArrowButton(root, {240, 286}, parts::Way::Right, {});
  Node& panel = parts::Panel(root, {.at = {300, 284}, .size = {302, 48}});
  parts::Text(panel,
              {.size = {302, 43}, .text = Fixed("Panel"), .style = parts::Aligned(parts::Body(17), Align::Centre)});
}

void BuildControls(Node& root) {
  Heading(root, {640, 8}, "Controls");
  parts::Toggle(root, {640, 40}).SetQuietly(true);
  parts::Toggle(root, {704, 40});
  parts::Slider(root, {.at = {780, 44}, .width = 180, .value = 0.62f});
  parts::Bar(root, {.at = {980, 44}, .value = 0.7f});
  parts::Bar(root, {.at = {1124, 44}, .colour = Paint::Coral, .value = 0.4f});

  parts::Counter(
      root, {.at = {640, 80}, .width = 140, .icon = "icon/currencies/gems", .text = Fixed("1,280"), .onPlus = [] {}});
  parts::Price(root, {.at = {800, 84}, .size = {62, 32}, .icon = "icon/currencies/ideas", .text = Fixed("34")});
  parts::Badge(root, {902, 100}, Fixed("3"));
  parts::Badge(root, {940, 100}, Fixed("12"));
  parts::GainBadge(root, {988, 100}, Fixed("+3"));
  parts::TextField(root, {.at = {1030, 78}, .placeholder = Fixed("Search cards")});

  parts::Tabs(root, {.at = {640, 152}, .names = {Fixed("Tab"), Fixed("Chosen")}}).Show(1);
  Node& paper = parts::Paper(root, {.at = {640, 193}, .size = {300, 62}});
  parts::Text(paper, {.size = {300, 58},
                      .text = Fixed("Paper: lists and forms"),
                      .style = parts::Aligned(parts::Body(17, tint::Ink), Align::Centre)});
  // Placed by its tip, not by a corner as its neighbours are.
  parts::Tooltip(root, {.tip = {1110, 201}, .text = Fixed("Half of its knock-outs\ngive another charge")});
  Node& slate = parts::Slate(root, {.at = {956, 206}, .size = {298, 50}});
  parts::Text(slate, {.size = {298, 50},
                      .text = Fixed("Slate: <color=#FFE600>coloured</color> <color=#3EDBC6>words</color> "
                                    "<color=#FF8577>only</color> <color=#B7ABC2>here</color>"),
                      .style = parts::Aligned(parts::Body(17), Align::Centre)});
  parts::Row(root, {.at = {640, 270}, .size = {614, 56}, .icon = "icon/ui/gift", .text = Fixed("List row")});
}

void BuildCards(Node& root) {
  Heading(root, {20, 344}, "Cards: five frames, friend and neutral, chosen, not owned");
  // The middle is the centre line of both card and caption. The card is 116 wide, so it begins 58
  // to the left: a middle of 88 gives 30. The five frames are 138 apart; the two special states
  // stand a little further off.
  constexpr struct {
    const char* caption;
    float middle;
    CardId card;
  } cards[] = {{"Common", 88, CardId::NeuPizzaBoy},    {"Rare", 226, CardId::FrdNurse},
               {"Epic", 364, CardId::MsiaHangTiger},   {"Legendary", 502, CardId::SeabieMermei},
               {"Mythic", 640, CardId::HawaiiPele},    {"Chosen", 788, CardId::EggyThoth},
               {"Not owned", 928, CardId::SeabieScuba}};
  for (const auto& [caption, middle, card] : cards) {
    CardUI& face = parts::CardFace(root, {middle - 58, 384}, 116, card);
    // The caption also decides the state, so these words must match the table above. Making a
    // std::string compares the letters; two plain pointers would be compared by address.
    face.ring->SetShown(caption == std::string("Chosen"));
    face.SetGrey(caption == std::string("Not owned"));
    Caption(root, {middle, 562}, caption);
  }

  parts::ThumbnailWithBow(root, {1010, 384}, 74, CardId::FrdChef);
  parts::ThumbnailWithBow(root, {1094, 384}, 74, CardId::MsiaHangTiger).ring->Show();
  parts::ThumbnailWithBow(root, {1178, 384}, 74);
  parts::Plate(root, {1046, 492}, parts::PlateKind::Own, 80);
  parts::Plate(root, {1132, 492}, parts::PlateKind::Enemy, 80);
  parts::Plate(root, {1218, 492}, parts::PlateKind::Free, 80);
  // The captions reuse the x of the plates, 30 units lower, since both are placed by their middle.
  Caption(root, {1046, 522}, "Own");
  Caption(root, {1132, 522}, "Enemy");
  Caption(root, {1218, 522}, "Free");
}

void BuildColours(Node& root) {
  Heading(root, {20, 578}, "Colours");
  constexpr struct {
    const char* name;
    Colour colour;
  } colours[] = {{"Ink", tint::Ink},          {"Slate", tint::Slate},
                 {"Plum", Colour(0x55346F)},  {"Plum light", Colour(0x7B57A0)},
                 {"Paper", Colour(0xFFF3DA)}, {"Paper edge", Colour(0xE6CC9B)},
                 {"Leaf", Colour(0x4DB848)},  {"Sun", tint::Sun},
                 {"Sky", Colour(0x34A9E0)},   {"Coral", Colour(0xF25F4E)},
                 {"Grey", Colour(0xB8ADBD)}};
  // Swatches of 104 with gaps of 8. The eleventh begins at 20 + 10 * 112 = 1140 and ends at 1244;
  // a twelfth would end at 1356. Half of 104 gives the 52 that centres the two captions.
  float x = 20;
  for (const auto& [name, colour] : colours) {
    parts::Swatch(root, {x, 608, 104, 58}, colour);
    Caption(root, {x + 52, 678}, name);
    // Just enough for the hash, six digits and the closing zero. The format fills up with zeros on
    // the left, so a colour of 0xFF reads #0000FF.
    char digits[8];
    std::snprintf(digits, sizeof digits, "#%06X", colour.Rgb());
    Caption(root, {x + 52, 696}, digits);
    x += 112;
  }
}

}  // namespace

void BuildPartsPage(Node& root) {
  parts::Wall(root);
  BuildButtons(root);
  BuildControls(root);
  BuildCards(root);
  BuildColours(root);
}
