// How hand cards reach the board: choosing, placing, stacking.

#include <algorithm>

#include "board/card/card.h"
#include "board/card/card_animation.h"
#include "board/effects/floating_texts.h"
#include "board/effects/gameplay_effects.h"
#include "board/plates/plate_indicator.h"
#include "board/sides/drag_pointer.h"
#include "board/sides/hand_controller.h"
#include "cards/catalogue/card_identity.h"
#include "core/constants/game_constant_data.h"
#include "core/shell/app_debug.h"
#include "core/shell/audio_manager.h"
#include "core/texts/wx_localization.h"
#include "engine/base/random.h"
#include "records/ids/card_ids.h"

// --- Choosing

void HandController::OnCardSelected(Card& card) {
  if (!card.IsCardForm()) return;
  const bool wasChosen = currentSelectedCard == &card;
  DeselectCurrentCard();
  if (wasChosen || !CardPlayable(card)) return;
  SelectCurrentCard(&card);
}

void HandController::SelectCurrentCard(Card* card) {
  if (card && currentSelectedCard && currentSelectedCard != card) currentSelectedCard->DeselectThis();
  currentSelectedCard = card;
  PlateController().SetPlatesTouchable(card != nullptr);
  if (card) {
    card->Animation().SetChosen(true);
    card->node.order = MostFrontOrder;
  }
  MakeWayFor(card);
  if (!indicator) return;
  if (!card) return indicator->StopIndicator();
  const Placing placing = PlacingOf(card->Id());
  indicator->InitIndicator(placing.type, placing.card);
}

void HandController::MakeWayFor(const Card* chosen) {
  constexpr float RoomToTheLeft = 4, RoomToTheRight = 14;
  bool isRight = false;
  for (Card* card : hand) {
    if (card == chosen) isRight = true;
    const float way = isRight ? RoomToTheRight : -RoomToTheLeft;
    card->Animation().MakeWay(chosen && card != chosen ? way : 0);
  }
}

void HandController::DeselectCurrentCard() {
  if (!currentSelectedCard) return;
  const Ref<Card> card = currentSelectedCard;
  card->DeselectThis();
  SelectCurrentCard(nullptr);
}

void HandController::OnCardDeselected(Card& card) {
  const auto place = std::find(hand.begin(), hand.end(), &card);
  if (place != hand.end()) card.node.order = OrderInHand(static_cast<size_t>(place - hand.begin()));
  card.Animation().SetChosen(false);
}

void HandController::SetDragPointState(bool active) { handSettings.dragPointer->SetActive(active); }
void HandController::SetDragPointOriginPos(Vec2 place) { handSettings.dragPointer->SetOrigin(place); }
void HandController::SetDragPointTargetPos(Vec2 place) { handSettings.dragPointer->SetTarget(place); }

void HandController::OnPlateTouched(Plate& plate) {
  if (currentSelectedCard) PlaceSelectedCard(plate);
}

void HandController::OnPlatePointerUpped(Plate& plate) {
  if (!currentSelectedCard || !currentSelectedCard->isDragging) return;
  currentSelectedCard->ResetDrag();
  PlaceSelectedCard(plate);
}

// Only the player is told of a refusal: auto play simply tries again.
void HandController::PlaceSelectedCard(Plate& plate) {
  if (const char* reason = PlacingOf(currentSelectedCard->Id()).WhyNot(plate)) {
    effects::ShowNotice(GameplayUIEffectType::CannotPlaceOnDifferentCardText, WxLocalization::GetValue(reason));
  }
  PlaceCardOnPlate(*currentSelectedCard, plate);
}

// --- Placing

bool HandController::CardPlayable(const Card& card) const { return card.inHand && CardCostSufficient(card.cost); }

bool HandController::CanPlace(const Card& card, const Plate& plate) const {
  return CardPlayable(card) && !PlacingOf(card.Id()).WhyNot(plate);
}

void HandController::PlaceCardOnPlate(Card& card, Plate& plate) {
  DeselectCurrentCard();
  if (!CanPlace(card, plate)) return;
  AudioManager::PlayAudio({AudioId::SFX_PlayCard, AudioId::SFX_PlayCard_Var_2, AudioId::SFX_PlayCard_Var_3,
                           AudioId::SFX_PlayCard_Var_4, AudioId::SFX_PlayCard_Var_5});
  card.ResetStates();  // Also when it was played by itself, out of the player's hand.
  card.node.SetParent(*settings.spawnRoot, KeepPlace::World);
  card.node.order = 0;
  if (plate.IsEmpty()) {
    PutOnPlate(card, plate);
  } else {
    SendTo(card, plate, [&card, target = UseRef<Card>(plate.Target())] { card.Animation().DoStack(target.Get()); });
  }
  RemoveCardFromHand(card);
  if (cardPlayed) cardPlayed(card.cost);
  CardPlacedOnPlate.Raise(card);
}

// A friend gets another use of its skill, a neutral is healed.
void HandController::OnCardStacked(Card& card) {
  const Vec2 place = card.CurrentPlate()->Position();
  if (CardIdentity::IsFriend(card.Id())) {
    card.AddPassive(1);
    effects::Show(GameplayEffectType::StackPlate, place);
    effects::ShowText(GameplayUIEffectType::StackedText, place);
  } else if (CardIdentity::IsNeutral(card.Id())) {
    const Number heal =
        card.Stats().health.MaxValue() * GameConstantData::GetNeutralStackHealValue(card.myUpgradeLevel);
    card.AddHealth(heal);
    effects::Show(GameplayEffectType::StackPlate, place);
    effects::ShowText(GameplayUIEffectType::HealText, place, Saying<AdditionText>(heal));
  } else {
    const CardType type = *CardIdentity::GetType(card.Id()).begin();
    AppDebug::Log("Handling not found for " + ToName(card.Id()) + " (" + ToName(type) + ")");
  }
  CardStacked.Raise(card);
}

// --- Quick play

void HandController::StartQuickPlay(Card& card) {
  quickPlayCard = card;
  quickPlayTimer = 0;
}

bool HandController::QuickPlayAvailable(const Card& card) const { return quickPlayCard == &card; }

void HandController::Update(float seconds) {
  if (!quickPlayCard) return;
  quickPlayTimer += seconds;
  if (quickPlayTimer >= handSettings.quickPlayWindow) StopQuickPlay();
}

// --- Playing by itself

Plates HandController::PlatesFor(const Card& card, DeployType deployType) const {
  Plates plates = PlateController().ActivePlates();
  std::erase_if(plates, [&](const Plate* plate) {
    if (deployType == DeployType::DeployOnly && !plate->IsEmpty()) return true;
    if (deployType == DeployType::StackOnly && !plate->IsReady()) return true;
    return !CanPlace(card, *plate);
  });
  return plates;
}

// Whether or not the hand is moving, when none of its cards can be played.
bool HandController::HandIsStuck() const {
  const auto hasPlate = [&](const Card* card) {
    const Placing placing = PlacingOf(card->Id());
    return std::ranges::any_of(PlateController().ActivePlates(), [&](const Plate* p) { return !placing.WhyNot(*p); });
  };
  return HandIsFull() && std::ranges::none_of(hand, hasPlate);
}

bool HandController::PlayCardToRandomLoc(Card& card, DeployType deployType) {
  const Plates plates = PlatesFor(card, deployType);
  if (plates.empty()) return false;
  PlaceCardOnPlate(card, *Random::Game().Pick(plates));
  return true;
}

// Tries one card only: the first that fits, from a random one onwards.
bool HandController::DeployCardRandomly(CardType cardType, DeployType deployType) {
  if (hand.empty()) return false;
  const size_t start = static_cast<size_t>(Random::Game().Int(0, CardsInHandCount()));
  for (size_t i = 0; i < hand.size(); ++i) {
    Card& card = *hand[(start + i) % hand.size()];
    const bool isWanted = cardType == CardType::Undefined || CardIdentity::IsSameType(card.Id(), cardType);
    if (isWanted && CardPlayable(card)) return PlayCardToRandomLoc(card, deployType);
  }
  return false;
}

void HandController::ResolveBoardData(const BoardData& data) {
  for (const PlateData& plate : data.plateData) {
    CreateCardToBoard(plate, currentShareLevel, plate.strength, plate.passiveLevel);
  }
  for (const Plate* plate : PlateController().GetOccupiedPlates()) {
    if (CardPassive* passive = plate->Target()->Passive()) passive->BoardRestored();
  }
  ForceDraw(data.cardsInHand);
}
