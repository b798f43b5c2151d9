#pragma once

#include "engine/draw/sprite.h"
#include "engine/text/label.h"
#include "records/ids/card_kinds.h"

struct CardInfo;
struct CardVisualInit;

// A card's face, wherever one is shown. parts::CardFace builds one.
class CardUI : public Component {
 public:
  CardUI();
  void InitWithId(CardId id);
  void InitVisual(const CardVisualInit& initData);
  void InitInfo(const CardInfo& info);
  void ClearThis();

  void SetGrey(bool isGrey);  // Not owned.
  void SetTint(Colour colour);

  Ref<Sprite> cardSprite;
  Ref<Image> frame, rarityFrame, role, ribbon;
  Ref<Label> nameText;
  TextStyle friendNameStyle, neutralNameStyle;  // Each reads well on its ribbon.
  Ref<Node> ring;                               // Of the chosen card.

 private:
  void ShowName();

  std::string nameKey;
};
