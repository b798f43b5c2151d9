#pragma once

#include <string>

#include "engine/draw/sprite.h"
#include "engine/text/label.h"
#include "records/ids/endless_card_ids.h"

class Beckon;
struct PokerCardsData;

// Shows an endless card: as an offer, in a gallery, in a slot or in large. It has the parts that its place has room
// for; all are optional.
class PokerCardsCardSelect : public Component {
 public:
  enum class Material { Default, Grayscale };

  void Init(int position);  // Also takes the rank's colour for its own.
  PokerCardsId Id() const { return id; }

  void Set(const PokerCardsData& card);
  void Clear(const std::string& name);  // No card, and these words in place of its name.
  void SetEmptyState(bool isEmpty);
  void SetOwnedCount(int count);  // Below 0: no badge.
  void SetMat(Material material);
  void SetNumberColor(Colour colour);
  void ResetNumberColor() { SetNumberColor(originTextColor); }
  void SetChosen(bool isChosen);
  void SetBeckoning(bool isBeckoning);

  void Selected() { ThisSelected.Raise(index); }

  Ref<Image> imgBG, imgFlower;
  Ref<Label> txtFullName, txtDesc, txtOwnedCount;
  Ref<Label> txtNumber, txtNumberUpsideDown;
  Ref<Node> refOwnedCount, refEmpty, refChosen;
  Ref<Beckon> beckon;

  Event<int> ThisSelected;

 private:
  int index = 0;
  PokerCardsId id = PokerCardsId::Undefined;
  Colour originTextColor;
};
