#pragma once

#include "engine/base/event.h"
#include "engine/scene/node.h"
#include "records/ids/card_kinds.h"

class Bump;
class CardThumbnail;
class CardUI;
class Label;

// A card on offer, with what it does.
class DraftCardPick : public Component {
 public:
  void Set(CardId id);

  Ref<CardUI> cardUI;
  Ref<Label> txtStats, txtSkill;
  Ref<Bump> bump;
};

// The place of one card of the drafted deck.
class DraftCardDeck : public Component {
 public:
  void Set(CardId id);

  Ref<CardThumbnail> thumbnail;
};

// Offers a few cards, of which the player takes one.
class DraftChallengeCardPicker : public Component {
 public:
  void ShowPicks(CardRarity targetRarity, const std::vector<CardId>& excludeList);
  void Choose(size_t place);
  void Close();
  const std::vector<CardId>& Offer() const { return offer; }

  std::vector<Ref<DraftCardPick>> cardPickers;
  Ref<Node> root;

  Event<CardId> Picked;

 private:
  std::vector<CardId> offer;
};

// The table at which the deck is drafted.
class DraftChallengeUI : public Component {
 public:
  void ShowDraftPicks(CardRarity targetRarity, const std::vector<CardId>& excludeList) {
    picker->ShowPicks(targetRarity, excludeList);
  }
  void ShowDeck(const std::vector<CardId>& deck);

  Ref<DraftChallengeCardPicker> picker;
  std::vector<Ref<DraftCardDeck>> deckSlots;  // One for each pick.
  Ref<Label> txtProgress;
};
