#pragma once

#include <string>

#include "engine/widgets/button.h"
#include "records/ids/audio_ids.h"
#include "scenes/parts/paint.h"

// What the parts themselves are put together from.
namespace parts {

// The last part of a picture's name: "ui/button-m/leaf".
const char* NameOf(Paint colour);

// Buttons of one height share their shape.
struct ButtonShape {
  const char* name;
  float lip;
  float textSize;
};
ButtonShape ShapeFor(float height);
ButtonLook LookOf(const ButtonShape& shape, Paint colour);

constexpr Rect BoxAt(Vec2 at, Vec2 size) { return {at.x, at.y, size.x, size.y}; }

// A child with a picture stretched over its box.
Node& AddBox(Node& parent, const Rect& box, const std::string& picture, Colour colour = tint::White);

// Every button is heard when it is pressed.
void SoundWith(::Button& button, AudioId sound = AudioId::SFX_GenericButtonPress);

// A press on what has no lip to sink into is seen, too: the whole of it gives way for a moment.
void DipWith(::Button& button);

// Makes a tile, a row or a picture a button that is heard and seen.
::Button& Pressable(Node& node, Callback<> onClick, AudioId sound = AudioId::SFX_GenericButtonPress);

// What can be pressed without looking like a button answers the pointer, too: a tab turns brighter, a card comes
// closer.
void LightWith(Node& tab, Node& face);
void GrowWith(Node& touched, Node& card);

// The text and the pictures on a button turn grey with it.
void GreyWith(::Button& button);

}  // namespace parts
