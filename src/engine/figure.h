#pragma once

#include "engine/clip.h"
#include "engine/component.h"
#include "engine/painter.h"

class Animator;

// One character of the cast as a paper puppet: layers that turn about their joints, over a shadow. The node's place is
// the point between the feet. An Animator with its clips on the same node moves it:
//   node.Add<Animator>(Figure::Clips(id)).Play("char_duva");
//   node.Add<Figure>(id);
// A pose is reckoned only when somebody looks.
class Figure : public Component {
 public:
  explicit Figure(int character) { SetCharacter(character); }

  // What this character can play: content/clips/character.json, and its own skills of skills.json.
  static const ClipSet& Clips(int character);

  void SetCharacter(int id);
  int Character() const { return character; }

  // The paints are white for a moment, as after a hit.
  void Flash(float seconds = 0.08f);

  void Draw(Painter& painter) override;

  bool isMirrored = false;  // Everybody looks to the right by nature.
  bool isChosen = false;    // Has a golden rim.
  bool isLeader = false;    // Leads a wave, and is larger for it.
  bool hasShadow = true;
  Colour tint{0xFFFFFF};  // Its alpha makes the whole figure pale.

 private:
  int character = 0;
  const struct CastMember* member = nullptr;
  float idleShift = 0;  // Nobody breathes in step with the others.
  double whiteUntil = 0;
};
