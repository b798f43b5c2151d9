#pragma once

#include <array>
#include <optional>
#include <string_view>

#include "engine/draw/painter.h"
#include "engine/motion/animator.h"
#include "engine/motion/clip.h"
#include "engine/scene/component.h"

struct CastMember;

// One character of the cast as a paper puppet: layers that turn about their joints, over a shadow. The node's place is
// the point between the feet. An Animator with its clips on the same node moves it:
//   node.Add<Animator>(Figure::Clips(id), "char_duva");
//   node.Add<Figure>(id);
// A pose is reckoned only when somebody looks.
class Figure : public Component {
 public:
  // What the clips send. All other numbers belong to the character's skill.
  enum ClipEventId { AttackConnect = 0, ActionDone = 422, EntranceStart = 4219, EntranceEnd = 4220 };

  explicit Figure(int character) { SetCharacter(character); }

  // What this character can play: content/clips/character.json, and its own skills of skills.json. Only who knows
  // "char_entrance" has one.
  static const ClipSet& Clips(int character);

  void SetCharacter(int id);
  int Character() const { return character; }
  const CastMember& Member() const { return *member; }

  // Staggers, whatever it is doing, and turns white for a moment.
  void Hurt();
  void Flash(float seconds = 0.08f);

  float ChinHeight() const;  // Above its feet, as it is drawn.

  void Draw(Painter& painter) override;

  bool isMirrored = false;  // Everybody looks to the right by nature.
  bool isChosen = false;    // Has a golden rim.
  float leastScale = 0;     // Who leads a wave is this large, unless it is larger by nature.
  bool isCramped = false;   // There is no room above it: a giant is no larger than the others.
  bool hasShadow = true;
  Colour tint{0xFFFFFF};  // Its alpha makes the whole figure pale.

 private:
  struct Layer {
    const Picture* paint = nullptr;
    const Picture* rim = nullptr;
  };

  float Size() const;
  std::string_view Look() const;
  void FindPictures(std::string_view look);
  float Led(ClipProperty property, float otherwise) const;
  void DrawShadow(Painter& painter, const Transform& ground, float alpha) const;
  void DrawGlow(Painter& painter, const Transform& ground) const;
  void DrawBody(Painter& painter, const Transform& ground, float alpha) const;
  void DrawPuff(Painter& painter, const Transform& ground) const;

  int character = 0;
  const CastMember* member = nullptr;
  std::array<Layer, 5> layers;
  std::optional<std::string_view> shownLook;  // By the layers, which are looked up when it is drawn.
  float idleShift = 0;                        // Nobody breathes in step with the others.
  double whiteUntil = 0;
  double standsAgainAt = 0;
};
