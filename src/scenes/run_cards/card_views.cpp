#include "scenes/run_cards/card_views.h"

#include "scenes/parts/block.h"
#include "scenes/parts/marks.h"

PokerCardsCardSelect& AddPressableView(Node& parent, const Rect& box, const std::string& name) {
  Node& node = parent.AddChild(name);
  node.SetBox(box);
  auto& view = node.Add<PokerCardsCardSelect>();
  parts::Pressable(node, Bind(view, &PokerCardsCardSelect::Selected), AudioId::SFX_GenericCardClick);
  return view;
}

Node& AddArcanumPicture(Node& parent, Vec2 middle, float height, PokerCardsCardSelect& view) {
  view.imgBG = parts::Icon(parent, middle - Vec2{height, height} * 0.5f, height, {});
  return view.imgBG->node;
}
