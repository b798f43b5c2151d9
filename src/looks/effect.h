#pragma once

#include <optional>

#include "engine/base/event.h"
#include "engine/scene/component.h"

struct EffectRow;

// Plays an effect of content/looks/effects.json at the place of its node: the point between the feet of whom it hits,
// or whatever it is about. It starts whenever it is shown. Give the node the drawing order of the figures in its row:
// some parts lie one order lower, behind them, the others above the figures of all rows. It knows only its age, and
// costs next to nothing while nobody looks.
class Effect : public Component {
 public:
  static constexpr int OrderBehind = -1, OrderAbove = 100;

  explicit Effect(int id) { Choose(id); }

  // Another effect, from the start.
  void Play(int id);

  // Until it is hidden, it lasts this long instead of as long as its row says. One that stays has no end.
  void SetLife(float seconds) { life = seconds; }
  float Life() const { return life; }

  // Until it is hidden, its time runs so many times as fast.
  void SetPace(float times) { pace = times; }

  // Until it is hidden, it faces this way on either half of the canvas. What points, points left unless mirrored.
  void SetMirrored(bool isMirrored) { facing = isMirrored ? -1.f : 1.f; }

  // Of an effect whose parts count something: only the first n show.
  void SetCount(int n) { count = n; }
  int MaxCount() const;

  // How long the figure there is white.
  float FlashSeconds() const;

  void Awake() override;
  void OnShown() override;
  void OnHidden() override;
  void Update(float seconds) override;
  void DrawParts(Painter& painter, bool areBehind) const;

  Event<> Ended;

  // Takes the camera shakes: how far, in canvas units, and for how many seconds.
  static inline Callback<float, float> shake;

 private:
  void Choose(int id);

  const EffectRow* row = nullptr;
  double age = 0;
  float life = 0;
  float pace = 1;
  int count = 0;
  std::optional<float> facing;
  float seed = 0;  // No two look the same.
  bool isOnStage = false;
};
