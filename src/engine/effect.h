#pragma once

#include <string>

#include "engine/component.h"
#include "engine/event.h"

struct EffectRow;

// Plays an effect of content/looks/effects.json at the place of its node: the point between the feet of whom it hits,
// or whatever it is about. Give the node the drawing order of the figures there: the effect puts some of its parts
// behind them and the others above all figures. It knows only its age; without a window it costs next to nothing.
class Effect : public Component {
 public:
  Effect() = default;  // Plays nothing yet.
  explicit Effect(int id) { Play(id); }

  // From the start. Camera shakes are handed to `shake`.
  void Play(int id);
  // Otherwise it lasts as long as its row says. An effect that stays lasts until it is hidden or destroyed.
  void SetLife(float seconds) { life = seconds; }
  float Life() const { return life; }

  // Of an effect whose parts count something: only the first n show.
  void SetCount(int n) { count = n; }
  int MaxCount() const;

  // How long the figure there is white.
  float FlashSeconds() const;

  void Awake() override;
  void Update(float seconds) override;

  Event<> Ended;

  // Takes every camera shake: how far, in canvas units, and for how many seconds.
  static inline Callback<float, float> shake;

 private:
  const EffectRow* row = nullptr;
  float age = 0;
  float life = 0;
  int count = 0;
  float seed = 0;
};
