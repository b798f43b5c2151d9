#include "scenes/shell/backdrop.h"

#include "engine/motion/animator.h"
#include "records/ids/card_ids.h"
#include "scenes/parts/scenery.h"

namespace parts {

Node& PicnicLawn(Node& root) {
  Node& lawn = Scenery(root, "scenery/lawn");
  Scenery(lawn, "scenery/title_blanket");
  for (const float x : {56.f, 640.f}) Scenery(lawn, "scenery/bunting", {x, -12, 584, 84});
  return lawn;
}

Figure& Standing(Node& parent, const StandingFields& fields) {
  Node& node = parent.AddChild(ToName(fields.id));
  node.position = fields.at;
  node.scale = {fields.scale, fields.scale};
  node.Add<Animator>(Figure::Clips(ToInt(fields.id)), "char_duva");
  Figure& figure = node.Add<Figure>(ToInt(fields.id));
  figure.isMirrored = fields.isMirrored;
  return figure;
}

}  // namespace parts
