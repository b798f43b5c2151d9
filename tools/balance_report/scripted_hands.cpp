/*
 * Plays any battle with simple habits. Act is called after each frame and runs two countdowns, one
 * for cards and one for taps. When the card countdown ends, he either places one card or draws
 * one, and both cost the same wait. The choice of plate comes from sorting the active plates by
 * several wishes, the weakest first, and taking the first that the hand accepts.
 */
#include "balance_report/scripted_hands.h"

#include <algorithm>

#include "board/card/card.h"
#include "board/sides/hand_controller.h"
#include "cards/catalogue/card_factory.h"
#include "data/player.h"
#include "engine/base/random.h"
#include "modes/challenges/draft/draft_challenge.h"
#include "modes/challenges/draft/draft_challenge_ui.h"
#include "modes/hud/auto_ui.h"
#include "modes/waves/generic_wave_composer.h"
#include "tap/tap_controller.h"

namespace {

// Counts the cards of the deck that have no plate yet. With 3 empty plates and 2 such cards one is
// to spare; with 3 such cards none is.
bool HasPlatesToSpare(const PlateController& side) {
  const auto missing =
      std::ranges::count_if(Player().CurrentDeck(), [&side](CardId id) { return !side.GetPlateWithCard(id); });
  return std::ssize(side.GetEmptyPlates()) > missing;
}

// In his formation the tanks stand in front, behind them the neutrals, the strikers and the healers.
Plate* PlateInFormation(const PlateController& side, CardId id) {
  constexpr CardRole FrontToBack[] = {CardRole::Tank, CardRole::Neutral, CardRole::DPS, CardRole::Healer};
  Deck deck = Player().CurrentDeck();
  // Stable, so cards of the same role keep the order of the deck, and each card gets the same
  // place every time.
  std::ranges::stable_sort(deck, {}, [&](CardId card) {
    return std::ranges::find(FrontToBack, CardFactory::Instance().GetRole(card)) - FrontToBack;
  });
  const Plates plates = GenericWaveComposer::SortToFront(side.ActivePlates());
  const auto place = static_cast<size_t>(std::ranges::find(deck, id) - deck.begin());
  // With 8 plates the ninth card of the deck has no place of its own, and neither has a card that
  // is not in the deck.
  return place < plates.size() ? plates[place] : nullptr;
}

}  // namespace

void ScriptedHands::Draft(GameplayPVE& battle, Random& whim) {
  auto* draft = dynamic_cast<DraftChallenge*>(&battle);
  while (draft && draft->IsDrafting()) draft->Pick(whim.Pick(draft->draftChallengeUI->picker->Offer()));
}

void ScriptedHands::Act(GameplayPVE& battle, float seconds) {
  // Calls SetAll only when the wish differs from the present state, not in every frame.
  if (std::exchange(isAutoPlayOn, rules.usesAutoPlay) != rules.usesAutoPlay) battle.autoUI->SetAll(isAutoPlayOn);
  if (playsCards && !isAutoPlayOn) PlayCards(battle, seconds);
  untilTap -= seconds;
  if (untilTap <= 0 && rules.tapsPerSecond > 0) {
    // Added rather than set, so that what the step overshot is not lost and the rate holds.
    untilTap += 1 / rules.tapsPerSecond;
    battle.Parts().tap->Detect({{850, 300}});
  }
}

void ScriptedHands::PlayCards(GameplayPVE& battle, float seconds) {
  untilCard -= seconds;
  if (untilCard > 0) return;
  untilCard += rules.secondsPerCard;
  HandController& hand = *battle.Parts().hand;
  // Begins when his board is empty and lasts until the hand is full. Meanwhile he only draws.
  isRegrouping = rules.regroups && !hand.HandIsFull() && (isRegrouping || hand.PlateController().IsEmpty());
  if (isRegrouping || !PlaceAnyCard(hand)) hand.DrawCardFromDeck(false);
}

// The first card that fits. It takes an empty plate before it is stacked.
bool ScriptedHands::PlaceAnyCard(HandController& hand) const {
  if (!rules.placesByRole) return hand.DeployCardRandomly(CardType::Undefined, DeployType::Both);
  for (Card* card : hand.Hand()) {
    Plates plates = hand.PlateController().ActivePlates();
    const bool isHealer = card->Role() == CardRole::Healer;
    std::stable_sort(plates.begin(), plates.end(), [&](const Plate* a, const Plate* b) {
      return isHealer ? a->ColumnId() < b->ColumnId() : a->ColumnId() > b->ColumnId();
    });
    const PlateController& side = hand.PlateController();
    if (rules.keepsRoom) {
      const Plate* own = PlateInFormation(side, card->Id());
      // Without a place of its own, own is null, no plate matches and the order stays as it was.
      std::stable_partition(plates.begin(), plates.end(), [own](const Plate* plate) { return plate == own; });
    }
    const bool stacks = rules.keepsRoom && side.GetPlateWithCard(card->Id()) && !HasPlatesToSpare(side);
    // The last sort weighs most, and being stable it keeps the earlier wishes among equals.
    // Normally empty plates come first; when he wants to stack, the occupied ones do.
    std::stable_partition(plates.begin(), plates.end(),
                          [stacks](const Plate* plate) { return plate->IsEmpty() != stacks; });
    for (Plate* plate : plates) {
      if (!hand.CanPlace(*card, *plate)) continue;
      hand.PlaceCardOnPlate(*card, *plate);
      return true;
    }
  }
  return false;
}
