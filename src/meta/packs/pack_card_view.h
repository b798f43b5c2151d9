#pragma once

#include "core/util/object_pool.h"
#include "engine/base/event.h"
#include "records/ids/card_kinds.h"

class CardUI;
class Effect;
class Image;

// One card of a pack that is being opened. Its node's place is the card's middle.
class PackCardView : public PoolObject {
 public:
  void Init(CardId id, bool isNew);
  void Land(CardRarity rarity);  // An epic or better one shines, and says what it is.

  Event<CardRarity> Shone;

  Ref<CardUI> card;
  Ref<Node> shine;  // Glow and tag.
  Ref<Node> newTag;
  Ref<Effect> effect;
};
