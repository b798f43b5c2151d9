#pragma once

#include "engine/widgets/button.h"
#include "records/ids/audio_ids.h"
#include "scenes/parts/paint.h"
#include "scenes/parts/words.h"

// The game's own parts: each is a function that builds it under a parent. `at` is the upper left corner there; in rows,
// columns and grids it is left out.
namespace parts {

struct ButtonFields {
  Vec2 at{};
  Vec2 size{160, 48};  // Heights: S 36, M 48, L 68.
  Words text{};
  std::string icon{};  // Before the text: "icon/ui/undo".
  Paint colour = Paint::Leaf;
  Callback<> onClick{};
  float textSize = 0;  // 0: what belongs to the height.
  AudioId sound = AudioId::SFX_GenericButtonPress;
};
// Its text is the label in Content().
::Button& Button(Node& parent, const ButtonFields& fields);

// Both answers to a question, 424 wide: a small one that leaves, and a large one that goes on.
struct AnswersFields {
  Vec2 at{};
  Words leave{"Generic/g_quit"};
  Callback<> onLeave{};
  Words goOn{};
  Callback<> onGoOn{};
  Paint colour = Paint::Leaf;  // Of the large one, as the icon.
  std::string icon{};
};
void Answers(Node& parent, const AnswersFields& fields);

// With what it costs in a well at its right end.
struct PriceButtonFields {
  Vec2 at{};
  Vec2 size{226, 48};
  Words text{};
  std::string icon{};  // Of the currency.
  Words price{};
  Paint colour = Paint::Sun;
  Callback<> onClick{};
  float priceWidth = 92;  // Holds five digits.
};
struct PriceButtonParts {
  ::Button& button;
  Label& price;
};
PriceButtonParts PriceButton(Node& parent, const PriceButtonFields& fields);

// One picture, no words.
struct IconButtonFields {
  Vec2 at{};
  float size = 48;
  std::string icon{};
  Paint colour = Paint::Plum;
  Callback<> onClick{};
  AudioId sound = AudioId::SFX_GenericButtonPress;
};
::Button& IconButton(Node& parent, const IconButtonFields& fields);
::Button& CloseButton(Node& parent, Vec2 at, Callback<> onClick, float size = 44);

enum class Way { Left, Right, Up, Down };
::Button& ArrowButton(Node& parent, Vec2 at, Way way, Callback<> onClick, float size = 44);

// A large button with a picture above its name.
struct TileFields {
  Vec2 at{};
  Vec2 size{96, 94};
  Words text{};
  std::string icon{};
  Paint colour = Paint::Sky;
  Callback<> onClick{};
  float iconSize = 48;
  float textSize = 16;
};
::Button& Tile(Node& parent, const TileFields& fields);

}  // namespace parts
