#pragma once

#include <memory>

#include "board/plates/placing.h"
#include "board/plates/plate_controller.h"
#include "board/sides/card_spawner.h"
#include "board/stats/bonus_pack.h"
#include "records/stored/saved_board.h"

class Card;
class PlateIndicator;
struct CardGameStats;

// One side of the board: its cards, its speed, and what acts on all of them. The hand and the enemy derive from it.
class CardPlayerController : public Component {
 public:
  struct Settings {
    Ref<::PlateController> plateController;
    Ref<Node> deck;             // Where new cards come from.
    Ref<Node> spawnRoot;        // Under which they live. Part of the board.
    Ref<Node> flyOffTransform;  // Where they fly when they die.
    Node::Builder cardPrefab;
    std::string naming;        // Of the pooled cards.
    float spawnSpeed = 0.35f;  // Seconds from the deck to the plate.
    bool disablePlateBuff = false;
  };
  explicit CardPlayerController(Settings s);

  void Awake() override;

  // The frame's time for the cards of this side.
  float GetTimeDeltaTime(float frameSeconds) const { return frameSeconds * cardPlayerSpeed; }
  virtual void SetCardPlayerSpeed(float value);
  virtual double GetStatsFactor() { return 1; }

  // While the cards may not act, they neither attack nor use skills.
  void SetCardActionReady(bool active) { cardActionReady = active; }
  bool CardIsActionReady() const { return cardActionReady; }

  // Puts a card straight onto its plate; an occupant gives way. None while the side creates no cards, or where the card
  // or the plate does not exist.
  Card* CreateCardToBoard(const PlateData& data, double level, double statsFactor, int passiveLevel);
  virtual void ResetSpawner();  // Every card goes back to the pool, from wherever it is. None of them dies.
  // Whether auras show their texts. For the card objects made from now on, so it is set before the first card.
  void SetDisablePlateBuff(bool value) { settings.disablePlateBuff = value; }

  // Shows where a dragged card would stand and whom its aura would reach.
  void PlaceShadowCardAt(CardId id, Plate& plate);
  void ReturnShadowCard();

  Placing PlacingOf(CardId id) const;  // Tells where a card of the hand may go.
  void SetDisabledStack(bool value) { disabledStack = value; }

  // What a card asks of its side while the player handles it. Only the hand answers.
  virtual void SelectCurrentCard(Card*) {}
  virtual void DeselectCurrentCard() {}
  virtual void SetDragPointState(bool /*active*/) {}
  virtual void SetDragPointOriginPos(Vec2) {}
  virtual void SetDragPointTargetPos(Vec2) {}

  ::PlateController& PlateController() const { return *settings.plateController; }

  bool stopCreating = false;

  Event<> NewCardCreatedToBoard;
  Event<Card&, bool> CardTrueKilled;

  // Percentages for all cards of the side.
  BonusPack SkorDamageBonus, SkorCritDamageBonus, SkorCritChanceBonus, SkorHPBonus;
  AdditiveBuffMag GrantImmuneTime;  // Seconds of immunity for each card that becomes ready.

 protected:
  // Takes a card from the pool and gives it everything but a place.
  Card* MakeCard(CardId id, std::shared_ptr<CardGameStats> stats);
  virtual void OnNewCard(Card& card);  // Once per object, not per use.
  virtual void OnStartReplaceCard(Plate&) {}
  virtual void OnEndReplaceCard() {}
  virtual void OnCreatedCardToBoard(Card&) { NewCardCreatedToBoard.Raise(); }
  void PutOnPlate(Card& card, Plate& plate);  // The card takes the plate, moves there and arrives.
  void SendTo(Card& card, const Plate& plate, std::function<void()> onMoveEnd) const;

  Settings settings;
  Ref<PlateIndicator> indicator;  // Only the player's side has one.

 private:
  void MirrorBonus(BonusPack& pack, CardBuffType type);
  void OnCardPlaced(Card& card);
  void OnCardDamaged(const DamagedInfo& info);
  void OnCardReadyEnteredPlate(Plate& plate);
  void OnTrueCardKilled(Card& card, bool forceKill) { CardTrueKilled.Raise(card, forceKill); }

  CardSpawner cardSpawner;
  float cardPlayerSpeed = 1;
  float currentSpawnSpeed = 0;
  bool cardActionReady = true;
  bool disabledStack = false;
};
