/*
 * Lines up the cast in a grid and lets all of them perform the same action over and over. The
 * buttons at the top hand an index into Actions to the Director on the root node. Its Update finds
 * the figures below that node and starts the clip on each one's Animator every 1.6 seconds.
 */
#include <algorithm>
#include <cstdio>

#include "engine/motion/animator.h"
#include "engine/scene/node.h"
#include "engine/widgets/grid.h"
#include "looks/figure.h"
#include "looks/figure_cast.h"
#include "pages.h"
#include "records/ids/card_ids.h"
#include "scenes/parts/parts.h"

using parts::Fixed;

namespace {

constexpr GridRules Places{.columns = 15, .step = {85, 96}, .start = {46, 128}};
constexpr float FigureScale = 0.38f;
constexpr float SecondsBetween = 1.6f;

constexpr struct {
  const char* name;
  const char* clip;
} Actions[] = {{"Idle", "char_duva"},   {"Strike", "char_attk"}, {"Cast", "char_pass"},
               {"Hurt", "char_damage"}, {"Die", "char_die"},     {"Arrive", "char_arrive"}};

// Makes all figures below its node do the same thing again and again.
class Director : public Component {
 public:
  // With no wait left, the next Update starts the new action at once.
  void Choose(int chosen) {
    action = chosen;
    wait = 0;
  }
  void Update(float seconds) override {
    wait -= seconds;
    if (wait > 0) return;
    wait = SecondsBetween;
    const bool isHurt = Actions[action].clip == std::string_view("char_damage");
    // Exactly one of Play and Continue runs for each figure: those that do not know the clip idle
    // instead. The Animator is used without a check, so each node with a Figure needs one too.
    for (Figure* figure : node.GetAllInChildren<Figure>()) {
      Animator& animator = *figure->node.Get<Animator>();
      const bool canDo = animator.Knows(Actions[action].clip);
      // Makes a figure fully visible again, whatever happened to its alpha in an earlier round.
      figure->node.alpha = 1;
      if (canDo && action != 0) animator.Play(Actions[action].clip);
      if (!canDo || action == 0) animator.Continue(Actions[0].clip);
      // Also reaches figures that have no clip for being hurt.
      if (isHurt) figure->Flash();
    }
  }

 private:
  int action = 0;
  float wait = 0;
};

}  // namespace

void BuildCastPage(Node& root) {
  parts::Wall(root);
  Director& director = root.Add<Director>();
  float x = 16;
  for (int i = 0; i < static_cast<int>(std::size(Actions)); ++i) {
    parts::Button(root, {.at = {x, 6},
                         .size = {104, 36},
                         .text = Fixed(Actions[i].name),
                         .colour = Paint::Plum,
                         .onClick = Bind(director, &Director::Choose, i)});
    x += 112;
  }

  Node& stage = root.AddChild("stage");
  // Added after the stage and kept apart from the figures, so that names are not shrunk with them.
  Node& names = root.AddChild("names");  // Above all heads.
  int index = 0;
  for (const auto& [id, name] : EnumNames(CardId{})) {
    char path[32];
    // The id is padded to six digits: 42 gives "char/000042/body". The buffer has room for the
    // longest int as well.
    std::snprintf(path, sizeof path, "char/%06d/body", id);
    // Leaves `index` alone, so that the grid has no holes.
    if (!Pictures::Get().Has(path)) continue;  // Plays no part yet.
    const Vec2 feet = Places.CornerOf(index);
    Node& node = stage.AddChild(std::string(name));
    node.position = feet;
    // Bosses are seen from farther away.
    const float scale = FigureScale / std::max(1.f, CastMember::Find(id).scale);
    // A member of scale 2 is drawn at 0.19, while one of scale 0.8 stays at 0.38, since smaller
    // ones are not enlarged.
    node.scale = {scale, scale};
    node.Add<Animator>(Figure::Clips(id));
    node.Add<Figure>(id);
    // Starts 42 to the left, half its width, which centres the number below the feet.
    parts::Text(names, {.at = feet + Vec2{-42, 0},
                        .size = {84, 18},
                        .text = Fixed(std::to_string(id)),
                        .style = parts::Aligned(parts::OnFace(14), Align::Centre)});
    ++index;
  }
}
