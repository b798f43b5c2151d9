/*
 * Shows effects in a grid, each on a standing figure and repeated for as long as the page is open.
 * BuildPage takes up to 50 entries of the effect list from a given index, and each place gets an
 * Again that owns the loop. When the effect ends, Again waits 0.6 seconds and plays it on the same
 * component.
 */
#include "engine/motion/animator.h"
#include "engine/scene/node.h"
#include "engine/widgets/grid.h"
#include "looks/effect.h"
#include "looks/figure.h"
#include "pages.h"
#include "records/ids/card_ids.h"
#include "records/ids/effect_ids.h"
#include "scenes/parts/parts.h"

namespace {

constexpr int OnePage = 50;
constexpr GridRules Places{.columns = 10, .step = {128, 134}, .start = {66, 140}};
constexpr float FigureScale = 0.5f;  // As in a battle.
constexpr float LongestSeconds = 3;

// Plays its effect again when it has ended.
class Again : public Component {
 public:
  explicit Again(GameplayEffectType t) : type(t) {}
  void Awake() override {
    Effect& effect = node.Add<Effect>(ToInt(type));
    // Cuts long effects off after 3 seconds, so that they start over too. Shorter ones keep their
    // length.
    effect.SetLife(std::min(effect.Life(), LongestSeconds));
    // Subscribed only once: later rounds reuse this Effect, so its end leads back to Wait each
    // time.
    effect.Ended.Add(Bind(*this, &Again::Wait));
  }

 private:
  void Wait() { InvokeAfter(0.6f, Bind(*this, &Again::Play)); }
  void Play() {
    Effect& effect = *node.Get<Effect>();
    effect.Play(ToInt(type));
    // The limit is set anew after each start, as in Awake.
    effect.SetLife(std::min(effect.Life(), LongestSeconds));
  }

  GameplayEffectType type;
};

void BuildPage(Node& root, int first) {
  parts::Wall(root);
  const auto& names = EnumNames(GameplayEffectType{});
  // Stops at the end of the list: with 70 effects, the page that begins at 50 shows 20.
  for (int i = 0; i < OnePage && first + i < static_cast<int>(names.size()); ++i) {
    const auto& [type, name] = names[static_cast<size_t>(first + i)];
    const Vec2 feet = Places.CornerOf(i);
    Node& place = root.AddChild(std::string(name));
    place.position = feet;
    place.order = 2;  // Parts of effects lie behind the figure, but above the wall.
    Node& figure = place.AddChild("figure");
    figure.scale = {FigureScale, FigureScale};
    figure.Add<Animator>(Figure::Clips(ToInt(CardId::FrdChef))).Play("char_duva");
    figure.Add<Figure>(ToInt(CardId::FrdChef));
    place.AddChild("effect").Add<Again>(static_cast<GameplayEffectType>(type));
    // Hangs on the root and not on the place, so it does not share that node's order. It starts 62
    // to the left, half its width, to be centred below the feet.
    parts::Text(root, {.at = feet + Vec2{-62, 2},
                       .size = {124, 18},
                       .text = parts::Fixed(std::string(name)),
                       .style = parts::Aligned(parts::Body(14), Align::Centre)});
  }
}

}  // namespace

void BuildFirstEffectsPage(Node& root) { BuildPage(root, 0); }
void BuildMoreEffectsPage(Node& root) { BuildPage(root, OnePage); }
