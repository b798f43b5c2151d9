#include "scenes/board/card_prefab.h"

#include "board/card/card.h"
#include "board/card/card_animation.h"
#include "board/card/card_health_bar.h"
#include "board/card/card_touch.h"
#include "board/sides/card_face_view.h"
#include "cards/catalogue/card_factory.h"
#include "records/ids/card_ids.h"
#include "scenes/board/orders.h"
#include "scenes/parts/cards.h"

namespace {

constexpr Vec2 FaceSize{104, 145.6f};
constexpr float CharacterScale = 0.45f;
constexpr Rect HealthBarBox{-34, 9, 68, 13};

void AddHealthBar(Node& parent, bool isEnemy) {
  Node& bar = parent.AddChild("health bar");
  bar.SetBox(HealthBarBox);
  bar.order = order::HealthBars;
  bar.Add<Image>("ui/bar-s/track");
  Node& inner = bar.AddChild("fill");
  inner.SetBox({3, 3, HealthBarBox.w - 6, HealthBarBox.h - 6});
  Image& fill = inner.Add<Image>(isEnemy ? "ui/bar-s/fill/coral" : "ui/bar-s/fill/leaf");
  fill.fill = Fill::Horizontal;
  bar.Add<CardHealthBar>(fill);
}

}  // namespace

Node::Builder CardPrefab(bool isEnemy) {
  return [isEnemy](Node& node) {
    CardAnimation::Parts parts;
    // The face hangs about the card's place, which is its middle.
    Node& form = node.AddChild("card form");
    form.order = order::Dealt;
    CardUI& face = parts::CardFace(form, FaceSize * -0.5f, FaceSize.x);
    Node& back = form.AddChild("card back");
    back.SetBox({-FaceSize.x / 2, -FaceSize.y / 2, FaceSize.x, FaceSize.y});
    back.Add<Image>(CardFactory::GetCardback(isEnemy ? CardbackId::World1 : CardbackId::NewPlayer));
    back.Hide();
    form.Add<CardFaceView>(face, back);
    parts.cardForm = form;
    parts.cardBack = back;
    parts.glow = face.ring;
    parts.form = form.Add<Animator>(ClipSet::Load("card"));

    Node& thumbnail = node.AddChild("thumbnail");
    Node& root = thumbnail.AddChild("anim root");
    root.scale = {CharacterScale, CharacterScale};
    parts.thumbnail = thumbnail;
    parts.character = root.Add<Animator>(Figure::Clips(ToInt(CardId::NeuPizzaBoy)), "char_duva");
    parts.figure = root.Add<Figure>(ToInt(CardId::NeuPizzaBoy));
    AddHealthBar(thumbnail, isEnemy);
    thumbnail.Hide();

    node.Add<Card>();
    node.Add<CardAnimation>(parts);
    if (isEnemy) return;
    Node& touch = form.AddChild("touch");
    touch.SetBox({-FaceSize.x / 2, -FaceSize.y / 2, FaceSize.x, FaceSize.y});
    touch.Add<CardTouchHandler>();
  };
}
