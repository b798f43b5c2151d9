#pragma once

#include <functional>
#include <vector>

#include "board/sides/card_player_controller.h"
#include "board/sides/play_runtime.h"

class DeckComposer;
class DragPointer;
class PlayerDeck;

// The player's side: draws cards, holds them in a fan, and plays them onto the board.
class HandController : public CardPlayerController {
 public:
  struct HandSettings {
    int baseMaxCardsInHand;
    float handMoveSpeed = 0.2f;        // Seconds to a place in the fan.
    float quickPlayWindow = 0.4f;      // Seconds.
    Vec2 upwardsHandPosition{0, -12};  // Of the raised fan.
    Ref<Node> handRoot;                // The middle of the fan, and the parent of its cards.
    Ref<Node> handWorldCanvas;
    Ref<DragPointer> dragPointer;
    Ref<PlayerDeck> playerDeck;
  };
  HandController(Settings side, HandSettings hand);
  ~HandController() override;
  void Awake() override;
  void Update(float seconds) override;
  void ResetSpawner() override;  // Also forgets the draws that were still to come.

  // --- Drawing
  // NoCard means the next card of the deck. Forced draws need no charge and no room.
  bool DrawCardFromDeck(bool forceDraw, CardId targetCard = NoCard);
  void ForceDraw(int count);
  void ForceDraw(std::vector<CardId> cards);
  const std::vector<Card*>& Hand() const { return hand; }
  // The hand, and what is still on its way into it: `NoCard` is the next card of the deck.
  std::vector<CardId> CardsToSave() const;
  std::vector<Card*> GetSelectedFactionOfCardFromHand(CardFaction faction) const;
  int CardsInHandCount() const { return static_cast<int>(hand.size()); }
  bool HandIsFull() const { return CardsInHandCount() >= maxCardsInHand; }
  bool HandIsEmpty() const { return hand.empty(); }
  bool IsForceDrawing() const { return isForceDrawing; }
  bool HandIsStuck() const;  // Full, and no plate takes any of its cards.
  int MaxCardsInHand() const { return maxCardsInHand; }
  void SetMaxCardBonus(int count);
  DeckComposer& Deck() { return *deckComposer; }
  void SetPlayerDeckState(bool isShown);
  void SetHandUpwards(bool value);

  // --- The share level of all cards of the side
  int CurrentShareLevel() const { return currentShareLevel; }
  void SetAllShareLevel(int level);

  // --- Playing
  void SelectCurrentCard(Card* card) override;
  void DeselectCurrentCard() override;
  bool IsSelectingCard() const { return static_cast<bool>(currentSelectedCard); }
  void SetDragPointState(bool active) override;
  void SetDragPointOriginPos(Vec2 place) override;
  void SetDragPointTargetPos(Vec2 place) override;
  bool CardCostSufficient(const Number& cost) const { return !getCurrentAssetCount || getCurrentAssetCount() >= cost; }
  bool CardPlayable(const Card& card) const;
  bool CanPlace(const Card& card, const Plate& plate) const;
  void PlaceCardOnPlate(Card& card, Plate& plate);
  bool DeployCardRandomly(CardType cardType, DeployType deployType);
  bool PlayCardToRandomLoc(Card& card, DeployType deployType);
  void ResolveBoardData(const BoardData& data);

  // A short while in which one card counts as played quickly.
  void StartQuickPlay(Card& card);
  bool QuickPlayAvailable(const Card& card) const;
  void StopQuickPlay() { quickPlayCard = nullptr; }

  // --- What others point at or hide. The cards stay when the deck or the canvas is hidden.
  Ref<PlayerDeck> playerDeck;
  Ref<Node> refDeck;             // The deck without its charges, which are the DrawLimit's.
  Ref<Node> refHandWorldCanvas;  // Holds what is shown around the cards.
  Ref<Node> spsBasicallyHand;    // The middle of the fan.

  PlayRuntime gameRuntime;

  // Set by the mode.
  std::function<Number()> getCurrentAssetCount;  // Brains. Without it everything is affordable.
  std::function<void(const Number& cost)> cardPlayed;
  std::function<bool()> normalDrawCheck;  // Set by the draw limit.
  std::function<::PlateController*()> getOppositionPlate;

  Event<Card&> CardPlacedOnPlate, CardStacked, CardPassiveStarted, CardPassiveConnected, CardHoldDone;
  Event<> NormalDrawFromDeck, HandModified;

 protected:
  void OnNewCard(Card& card) override;

 private:
  static int OrderInHand(size_t place) { return 3750 + 2 * static_cast<int>(place); }  // Rises from left to right.
  static constexpr int MostFrontOrder = 3900;

  Routine ForceDrawRoutine();
  void AddCardToHand(Card& card);
  void RemoveCardFromHand(Card& card);
  void ArrangeCardsInHand();
  void CountDoneMove(Card& card);
  void SetBlockHand(bool block);
  void MakeWayFor(const Card* chosen);
  void OnDeckPressed();
  void OnCardSelected(Card& card);
  void OnCardDeselected(Card& card);
  void OnPlateTouched(Plate& plate);
  void OnPlatePointerUpped(Plate& plate);
  void PlaceSelectedCard(Plate& plate);
  void OnCardStacked(Card& card);
  void OnCardLevelModified(Card& card);
  Plates PlatesFor(const Card& card, DeployType deployType) const;

  HandSettings handSettings;
  std::unique_ptr<DeckComposer> deckComposer;
  std::vector<Card*> hand;           // From the left. Pooled cards live as long as their side.
  std::vector<CardId> pendingDraws;  // Forced ones, in their order.
  Ref<Card> currentSelectedCard;
  UseRef<Card> quickPlayCard;
  float quickPlayTimer = 0;
  Vec2 currentHandRootPosition;  // Within the hand's root.
  int maxCardsInHand;
  int currentShareLevel = 1;
  int cardsDoneMove = 0;
  bool handReady = true;
  bool isForceDrawing = false;
};
