#include "scenes/board/card_prefab.h"

#include <algorithm>

#include "board/card/card_animation.h"
#include "board/card/card_touch.h"
#include "board/sides/hand_controller.h"
#include "cards/catalogue/card_identity.h"
#include "scenes/board/orders.h"
#include "scenes/parts/cards.h"

namespace {

constexpr Vec2 FaceSize{104, 145.6f};
constexpr float CharacterScale = 0.45f;
constexpr float CoveredWidth = 46, Margin = 5;  // On a face of full size.
constexpr Rect HealthBarBox{-34, 9, 68, 13};

// Shows while something is missing, and somebody is left to miss it. An enemy boss has it from the start.
class HealthBar : public Component {
 public:
  HealthBar(Image& f, bool enemy) : fill(f), isEnemy(enemy) {}

  void Awake() override {
    card = node.GetInParents<Card>();
    card->HealthModified.Add(Bind(*this, &HealthBar::Refresh));
  }
  void OnShown() override { Refresh(); }

 private:
  void Refresh() {
    const float share = card->HealthPercent();
    fill.amount = share;
    const bool isBoss = isEnemy && CardIdentity::IsBoss(card->Id());
    node.alpha = share > 0 && (share < 1 || isBoss) ? 1 : 0;
  }

  Image& fill;
  const bool isEnemy;
  Ref<Card> card;
};

// Keeps the face that of the card. In the hand, the next card covers the end of the ribbon: the name keeps to the rest.
class CardFaceView : public Component {
 public:
  CardFaceView(CardUI& p, Node& b) : face(p), back(b) {}

  void Awake() override {
    card = node.GetInParents<Card>();
    card->IdentityModified.Add(Bind(*this, &CardFaceView::Refresh));
    Refresh();
  }

  void Layout() override {
    face->role->node.alpha = back->IsShownSelf() ? 0 : 1;  // It would stand out over the edge.
    const bool isCovered = IsCovered();
    face->nameText->node.position.x = nameBox.x + (isCovered ? Margin : 0);
    face->nameText->node.size.x = nameBox.w - (isCovered ? Margin + CoveredWidth : 0);
  }

 private:
  bool IsCovered() const {
    const auto* side = dynamic_cast<const HandController*>(&card->Side());
    if (!side || face->ring->IsShownSelf()) return false;
    const std::vector<Card*>& hand = side->Hand();
    const auto place = std::ranges::find(hand, card.Get());
    return place != hand.end() && std::next(place) != hand.end();
  }

  void Refresh() {
    if (card->Id() != CardId::Undefined) face->InitWithId(card->Id());
  }

  Ref<CardUI> face;
  Ref<Node> back;
  const Rect nameBox{face->nameText->node.position.x, 0, face->nameText->node.size.x, 0};
  Ref<Card> card;
};

void AddHealthBar(Node& parent, bool isEnemy) {
  Node& bar = parent.AddChild("health bar");
  bar.SetBox(HealthBarBox);
  bar.order = order::HealthBars;
  bar.Add<Image>("ui/bar-s/track");
  Node& inner = bar.AddChild("fill");
  inner.SetBox({3, 3, HealthBarBox.w - 6, HealthBarBox.h - 6});
  Image& fill = inner.Add<Image>(isEnemy ? "ui/bar-s/fill/coral" : "ui/bar-s/fill/leaf");
  fill.fill = Fill::Horizontal;
  bar.Add<HealthBar>(fill, isEnemy);
}

}  // namespace

const char* CardbackPicture(CardbackId id) { return id == CardbackId::World1 ? "ui/card/back_world1" : "ui/card/back"; }

Node::Builder CardPrefab(bool isEnemy) {
  return [isEnemy](Node& node) {
    CardAnimation::Parts parts;
    // The face hangs about the card's place, which is its middle.
    Node& form = node.AddChild("card form");
    CardUI& face = parts::CardFace(form, FaceSize * -0.5f, FaceSize.x);
    Node& back = form.AddChild("card back");
    back.SetBox({-FaceSize.x / 2, -FaceSize.y / 2, FaceSize.x, FaceSize.y});
    back.Add<Image>(CardbackPicture(isEnemy ? CardbackId::World1 : CardbackId::NewPlayer));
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
