/*
 * Draws cards into the player's fan, keeps the fan in order and holds all cards at one share
 * level. A draw makes a card, adds it to the hand and rearranges the fan; the hand is blocked from
 * then until CountDoneMove has counted as many arrivals as there are cards. Forced draws wait in
 * pendingDraws, and a single routine tries the first of them frame by frame until the hand is
 * free. A level change reaches the cards on the plates and in the hand, and each card's stats are
 * then worked out anew.
 */
#include "board/sides/hand_controller.h"

#include <algorithm>

#include "board/card/card.h"
#include "board/card/card_animation.h"
#include "board/effects/gameplay_effects.h"
#include "board/plates/plate_indicator.h"
#include "board/sides/player_deck.h"
#include "cards/catalogue/card_factory.h"
#include "cards/decks/deck_composer.h"
#include "core/shell/audio_manager.h"
#include "core/texts/wx_localization.h"

namespace {

// The fan: neighbours stand this far apart, lower and more tilted the further they are from the middle.
constexpr float FanStep = 90;
constexpr float FanDropPerStep = 3.2f;
// In a hand of five the outer cards are 2 steps from the middle: 180 to the side, 12.8 lower and
// tilted by 6.
constexpr float FanTiltPerStep = 3;
constexpr float FanSteps = 5.5f;  // Larger hands move closer together.

}  // namespace

// Members are initialised in the order of their declaration. The references read h before
// handSettings takes it over, and maxCardsInHand then reads from handSettings; moving these
// declarations would break that.
HandController::HandController(Settings side, HandSettings h)
    : CardPlayerController(std::move(side)),
      playerDeck(h.playerDeck),
      refDeck(playerDeck ? playerDeck->deckRoot : Ref<Node>()),
      refHandWorldCanvas(h.handWorldCanvas),
      spsBasicallyHand(h.handRoot),
      handSettings(std::move(h)),
      deckComposer(std::make_unique<DeckComposer>()),
      maxCardsInHand(handSettings.baseMaxCardsInHand) {}

// Defined here because the header only declares DeckComposer, and its unique_ptr needs the full
// type to delete it.
HandController::~HandController() = default;

void HandController::Awake() {
  CardPlayerController::Awake();
  PlateController().PlateTouched.Add(Bind(*this, &HandController::OnPlateTouched));
  PlateController().PlatePointerUpped.Add(Bind(*this, &HandController::OnPlatePointerUpped));
  indicator = PlateController().node.Get<PlateIndicator>();
  if (playerDeck) playerDeck->DeckPressed.Add(Bind(*this, &HandController::OnDeckPressed));
}

void HandController::ResetSpawner() {
  DeselectCurrentCard();
  pendingDraws.clear();
  // The hand is emptied before its cards return to the pool, so no later arrangement can reach a
  // card that has gone back.
  for (Card* card : std::exchange(hand, {})) card->Animation().OnYourBack(false);
  CardPlayerController::ResetSpawner();
  // With no cards left there is no arrival to wait for, so this unblocks the hand.
  ArrangeCardsInHand();
}

void HandController::OnNewCard(Card& card) {
  CardPlayerController::OnNewCard(card);
  card.getOppositionPlateController = getOppositionPlate;
  // Added once per pooled object and kept through all its uses. Adding them at each draw would
  // make one event arrive several times.
  card.Selected.Add(Bind(*this, &HandController::OnCardSelected));
  card.Deselected.Add(Bind(*this, &HandController::OnCardDeselected));
  card.PassiveStarted.Add([this](Card& c) { CardPassiveStarted.Raise(c); });
  card.PassiveConnected.Add([this](Card& c) { CardPassiveConnected.Raise(c); });
  card.CardHoldDone.Add([this](Card& c) { CardHoldDone.Raise(c); });
  card.LevelModified.Add(Bind(*this, &HandController::OnCardLevelModified));
  card.StackedToCard.Add(Bind(*this, &HandController::OnCardStacked));
}

// --- Drawing

bool HandController::DrawCardFromDeck(bool forceDraw, CardId targetCard) {
  // Even a forced draw waits for the fan to settle. False tells ForceDrawRoutine to keep the card
  // and try again.
  if (stopCreating || !handReady) return false;
  if (!forceDraw && (HandIsFull() || isForceDrawing || (normalDrawCheck && !normalDrawCheck()))) return false;

  SetBlockHand(true);
  DeselectCurrentCard();
  const CardId id = targetCard == NoCard ? deckComposer->GetNextCard() : targetCard;
  const CardStats* baseStats = CardFactory::Instance().GetBaseStats(id);
  if (!baseStats) {
    // No card is on its way whose arrival would unblock the hand. The true below makes
    // ForceDrawRoutine drop this entry instead of trying it forever.
    SetBlockHand(false);
    return true;  // Nothing can come of it later either.
  }
  Card* card =
      MakeCard(id, std::make_shared<CardGameStats>(CardStatsComposer::CreateGameStats(currentShareLevel, *baseStats)));
  AddCardToHand(*card);
  card->Animation().OnYourBack(true);  // Until it lies in the fan.
  if (!forceDraw) NormalDrawFromDeck.Raise();
  AudioManager::PlayAudio(AudioId::SFX_DrawCard);
  return true;
}

void HandController::ForceDraw(int count) {
  // A negative count gives an empty run; cast directly, it would become a huge size.
  ForceDraw(std::vector<CardId>(static_cast<size_t>(std::max(0, count)), NoCard));
}

// One after the other, each as soon as the fan has settled. Runs queue up.
void HandController::ForceDraw(std::vector<CardId> cards) {
  pendingDraws.insert(pendingDraws.end(), cards.begin(), cards.end());
  // A running routine also finds the cards just added. A second one would draw from the same queue
  // beside it.
  if (!isForceDrawing) StartRoutine(ForceDrawRoutine());
}

Routine HandController::ForceDrawRoutine() {
  isForceDrawing = true;
  while (!pendingDraws.empty()) {
    // The entry leaves the queue only once its draw is settled, so CardsToSave still lists a card
    // that has to wait.
    if (DrawCardFromDeck(true, pendingDraws.front())) pendingDraws.erase(pendingDraws.begin());
    co_await NextFrame();
  }
  isForceDrawing = false;
}

std::vector<CardId> HandController::CardsToSave() const {
  std::vector<CardId> cards;
  for (const Card* card : hand) cards.push_back(card->Id());
  cards.insert(cards.end(), pendingDraws.begin(), pendingDraws.end());
  return cards;
}

std::vector<Card*> HandController::GetSelectedFactionOfCardFromHand(CardFaction faction) const {
  std::vector<Card*> cards = hand;
  std::erase_if(cards, [&](const Card* card) { return card->Faction() != faction; });
  return cards;
}

void HandController::SetPlayerDeckState(bool isShown) {
  if (refDeck) refDeck->SetShown(isShown);
}

// The bonus counts from the base and replaces the last one: with a base of 5, a bonus of 2 and
// then of 1 leaves 6. Cards above a lowered limit stay in the hand.
void HandController::SetMaxCardBonus(int count) { maxCardsInHand = handSettings.baseMaxCardsInHand + count; }

void HandController::OnDeckPressed() {
  if (DrawCardFromDeck(false)) return;
  // Finds out why the draw was refused. A full hand is named before a lack of charges, and a fan
  // that is merely still moving gets no notice.
  if (HandIsFull()) {
    effects::ShowNotice(GameplayUIEffectType::HandIsFullText,
                        HandIsStuck() ? WxLocalization::GetValue("FloatingText/HandIsStuck") : "");
  } else if (normalDrawCheck && !normalDrawCheck()) {
    effects::ShowNotice(GameplayUIEffectType::NoDrawChargeLeftText);
  }
}

// --- The fan

void HandController::AddCardToHand(Card& card) {
  card.ActivateCardForm();
  // Keeping the world place lets the card travel into the fan from where it stands instead of
  // jumping with its new parent.
  card.node.SetParent(*handSettings.handRoot, KeepPlace::World);
  hand.push_back(&card);
  ArrangeCardsInHand();
}

void HandController::RemoveCardFromHand(Card& card) {
  std::erase(hand, &card);
  ArrangeCardsInHand();
}

void HandController::SetHandUpwards(bool value) {
  currentHandRootPosition = value ? handSettings.upwardsHandPosition : Vec2{};
  ArrangeCardsInHand();
}

void HandController::ArrangeCardsInHand() {
  HandModified.Raise();
  // Each card is sent on a new move below, so the arrivals are counted from zero.
  cardsDoneMove = 0;
  SetBlockHand(!hand.empty());
  const float count = static_cast<float>(hand.size());
  // Up to 5 cards stand a full step apart. With 11 it is 5.5 / 11 = 0.5, so neighbours are 45
  // apart and the outer cards 2.5 steps from the middle.
  const float stepsPerCard = FanSteps / std::max(FanSteps, count);
  for (size_t i = 0; i < hand.size(); ++i) {
    Card& card = *hand[i];
    // Centres the fan on 0: four cards get -1.5, -0.5, 0.5 and 1.5.
    const float t = (static_cast<float>(i) - (count - 1) / 2) * stepsPerCard;
    card.ResetStates();
    card.handPosition = currentHandRootPosition + Vec2{FanStep * t, FanDropPerStep * t * t};
    card.handAngle = FanTiltPerStep * t;
    // The selected card lies above its neighbours: places in the hand start at 3750 and rise by 2,
    // staying below 3900 for the first 75 cards.
    card.node.order = currentSelectedCard == &card ? MostFrontOrder : OrderInHand(i);
    card.Animation().HandGoTo(card.handPosition, card.handAngle, handSettings.handMoveSpeed,
                              [this, &card] { CountDoneMove(card); });
  }
}

void HandController::CountDoneMove(Card& card) {
  // Each card counts as in the hand on its own arrival, but the hand as a whole opens only with
  // the last.
  if (++cardsDoneMove >= CardsInHandCount()) SetBlockHand(false);
  card.inHand = true;
  card.Animation().OnYourBack(false);
}

void HandController::SetBlockHand(bool block) {
  // Two locks that change together: handReady refuses draws, and the root refuses the player's
  // touch.
  handReady = !block;
  handSettings.handRoot->interactable = handReady;
}

// --- The share level

void HandController::SetAllShareLevel(int level) {
  currentShareLevel = level;
  for (Plate* plate : PlateController().GetOccupiedPlates()) {
    plate->Target()->SetLevel(level);
    // A card still on its way to the plate gets the level too, only without the effects.
    if (!plate->IsReady()) continue;
    effects::Show(GameplayEffectType::LevelPlate, plate->Position());
    effects::ShowText(GameplayUIEffectType::LeveledText, plate->Position());
  }
  for (Card* card : hand) card->SetLevel(level);
}

void HandController::OnCardLevelModified(Card& card) {
  // Worked out from the base stats, not from the present values, so repeated level changes do not
  // pile up. A level attack of 20 at strength 1.5 gives 30. The id must have base stats, which
  // DrawCardFromDeck checks before it makes a card.
  const LevelBindedStats stats =
      CardStatsComposer::CreateLevelBindedStats(card.Stats().level, *CardFactory::Instance().GetBaseStats(card.Id()));
  card.Stats().Attack().SetValue(stats.attack.Value() * card.Stats().strength);
  card.Stats().health.SetValue(stats.health.Value() * card.Stats().strength);
}
