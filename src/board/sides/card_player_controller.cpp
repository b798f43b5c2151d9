/*
 * Makes the cards of one side, sends them to their plates and shows what happens to them. A card
 * for the board gets its stats first, is then set up by MakeCard and occupies its plate before it
 * flies there. The handlers attached in OnNewCard turn its later events into texts and effects.
 * Awake has to run before the first card, as it prepares the spawner and creates the side's
 * mirrored buffs. The last functions preview a dragged card through the indicator, and do nothing
 * without one.
 */
#include "board/sides/card_player_controller.h"

#include "board/card/card.h"
#include "board/card/card_animation.h"
#include "board/card/card_maker.h"
#include "board/effects/floating_texts.h"
#include "board/effects/gameplay_effects.h"
#include "board/plates/plate_indicator.h"
#include "cards/catalogue/card_factory.h"
#include "cards/catalogue/card_identity.h"

CardPlayerController::CardPlayerController(Settings s)
    : settings(std::move(s)), currentSpawnSpeed(settings.spawnSpeed) {}

void CardPlayerController::Awake() {
  cardSpawner.Init(*settings.spawnRoot, settings.cardPrefab, settings.naming);
  PlateController().CardReadyEnteredPlate.Add(Bind(*this, &CardPlayerController::OnCardReadyEnteredPlate));
  MirrorBonus(SkorDamageBonus, CardBuffType::Attack);
  MirrorBonus(SkorCritDamageBonus, CardBuffType::CritDamage);
  MirrorBonus(SkorCritChanceBonus, CardBuffType::CritChance);
  MirrorBonus(SkorHPBonus, CardBuffType::Health);
}

// Every card of the side follows the pack through one buff of the whole board.
void CardPlayerController::MirrorBonus(BonusPack& pack, CardBuffType type) {
  // The buff is created once with the present bonus, and its id is kept for the handler below.
  // Each change then hands over the whole bonus under that id, not the difference, so the changes
  // do not pile up as separate buffs.
  const int buffId = PlateController().AddGlobalBuff(type, pack.AdditiveBonus(), BonusType::Base);
  pack.OnModified.Add(
      [this, &pack, type, buffId] { PlateController().ModifyGlobalBuff(type, buffId, pack.AdditiveBonus()); });
}

void CardPlayerController::SetCardPlayerSpeed(float value) {
  cardPlayerSpeed = value;
  // A higher speed makes this smaller: 0.5 at speed 2 becomes 0.25. It is worked out from the
  // setting and not from the current value, so repeated calls do not multiply. The value must not
  // be zero.
  currentSpawnSpeed = settings.spawnSpeed / value;
  cardSpawner.SetCardAnimSpeed(value);
}

Card* CardPlayerController::MakeCard(CardId id, std::shared_ptr<CardGameStats> stats) {
  Card* card = &cardSpawner.CreateCard([this](Card& created) { OnNewCard(created); });
  CardMaker::InitCard(*card, id);
  cardSpawner.SetAnimSpeedOfInstance(*card);
  card->InitStats(std::move(stats));
  card->InitNew();
  card->node.SetParent(*settings.spawnRoot);
  card->node.order = 0;
  // Every card starts from the deck, also one meant for the board; CreateCardToBoard sends it on
  // from there.
  card->Animation().Drawn(settings.deck->WorldPosition());
  return card;
}

void CardPlayerController::OnNewCard(Card& card) {
  card.sourceController = this;
  card.Animation().flyOffTransform = settings.flyOffTransform;
  // The card asks through the controller each time, so a later change of cardActionReady reaches
  // cards that already exist.
  card.actionReady = [this] { return cardActionReady; };
  card.getMyPlateController = [this] { return settings.plateController.Get(); };
  // Read only when the handlers are attached: a later change of the setting does not touch this
  // card. Without the handler the texts and effects of its aura are not shown.
  if (!settings.disablePlateBuff) card.CardPlaced.Add(Bind(*this, &CardPlayerController::OnCardPlaced));
  card.Killed.Add(Bind(*this, &CardPlayerController::OnTrueCardKilled));
  card.DamagedTrueValue.Add(Bind(*this, &CardPlayerController::OnCardDamaged));
}

Card* CardPlayerController::CreateCardToBoard(const PlateData& data, double level, double statsFactor,
                                              int passiveLevel) {
  Plate* plate = PlateController().GetPlate(data.colId, data.rowId);
  const CardStats* baseStats = CardFactory::Instance().GetBaseStats(data.cardId);
  // All refusals come before anything is made or removed, so a null result leaves the plate and
  // whoever stands there as they were.
  if (stopCreating || !plate || !baseStats) return nullptr;

  auto stats = std::make_shared<CardGameStats>(CardStatsComposer::CreateGameStats(level, *baseStats));
  // The factor is applied on top of the level: 200 health at a factor of 1.5 become 300. Only
  // health and attack are scaled here, and strength keeps the factor itself.
  stats->strength = statsFactor;
  stats->health.SetValue(stats->health.Value() * statsFactor);
  stats->Attack().SetValue(stats->Attack().Value() * statsFactor);
  Card* card = MakeCard(data.cardId, std::move(stats));
  // Zero leaves the passive level as MakeCard set it.
  if (passiveLevel != 0) card->SetPassiveLevel(passiveLevel);

  // Remembered before the change, because afterwards the plate is occupied in either case. The old
  // card is killed before the new one enters, and the two hooks enclose the whole exchange.
  const bool isReplacing = !plate->IsEmpty();
  if (isReplacing) {
    OnStartReplaceCard(*plate);
    plate->Target()->KillThis(true);
  }
  PutOnPlate(*card, *plate);
  card->SetHealthPercent(data.healthPercent);
  OnCreatedCardToBoard(*card);
  if (isReplacing) OnEndReplaceCard();
  return card;
}

void CardPlayerController::PutOnPlate(Card& card, Plate& plate) {
  PlateController().CardEnter(card, plate.Id());
  card.InitPlate(plate);
  card.Animation().InitThumbnailOrder();
  // The card has entered its plate already, and DoSpawn follows only at the end of the flight. The
  // callback holds the card by reference, so the card must outlive the move.
  SendTo(card, plate, [&card] { card.Animation().DoSpawn(); });
}

void CardPlayerController::SendTo(Card& card, const Plate& plate, std::function<void()> onMoveEnd) const {
  card.DeactivateCardForm();
  card.node.angle = 0;
  card.Animation().MoveTo(plate.Position(), currentSpawnSpeed, std::move(onMoveEnd));
}

void CardPlayerController::ResetSpawner() { cardSpawner.ResetSpawner(); }

void CardPlayerController::OnCardPlaced(Card& card) {
  const BuffGig* buff = card.BuffHandler().Buff();
  if (!buff) return;
  // The texts are put together once and shown again over each plate the aura reaches.
  std::vector<GameplayEffects::UIEffectQueue> texts;
  for (const BuffTypePair& pair : buff->buffs) {
    texts.push_back({GameplayUIEffectType::BuffedText, Saying<BuffedText>(pair.type)});
  }
  for (const Plate* plate : card.BuffHandler().AffectedPlates()) {
    effects::ShowTexts(texts, plate->Position());
    effects::Show(GameplayEffectType::BuffPlate, plate->Position());
  }
}

void CardPlayerController::OnCardDamaged(const DamagedInfo& info) {
  // Minimal damage shows nothing, and without a card there is no place to show it at.
  if (info.type == DamageType::Minimal || !info.card) return;
  const Vec2 place = info.card->CurrentPlate()->Position();
  effects::Show(GameplayEffectType::Damaged, place);
  effects::ShowText(GameplayUIEffectType::DamagedText, place, Saying<DamageText>(info.value, info.type));
}

void CardPlayerController::OnCardReadyEnteredPlate(Plate& plate) {
  // Read anew for each arrival, so a changed bonus counts from the next card on. Zero grants
  // nothing.
  const float seconds = static_cast<float>(GrantImmuneTime.AdditiveBonus());
  if (seconds > 0) effects::GrantImmunity({&plate}, seconds);
}

// --- The card under the player's hand

Placing CardPlayerController::PlacingOf(CardId id) const {
  // With stacking disabled, friends and all others alike may only go to empty plates.
  if (disabledStack) return {Placing::Type::EmptyOnly, id};
  return {CardIdentity::IsFriend(id) ? Placing::Type::Friend : Placing::Type::EmptyAllowId, id};
}

void CardPlayerController::PlaceShadowCardAt(CardId id, Plate& plate) {
  if (!indicator) return;
  // Shown even where the card may not go; the checks below only hold back the panels. It must come
  // before them, since it returns the panels of the previous plate.
  indicator->ShowShadow(id, plate);
  if (&plate.PlateController() != &PlateController()) return;  // It would neither stack nor give its aura there.
  if (PlacingOf(id).WhyNot(plate)) return;
  // The placing has already agreed, so an occupied plate here means that the card would stack. The
  // aura is not previewed then.
  if (!plate.IsEmpty()) return indicator->PlaceCanStack(plate.Position());
  const BuffGig& buff = CardFactory::Instance().GetBuffGig(id);
  if (buff.buffs.empty()) return;
  // A handler that lives only for this call works out the reach from the plate, without a card
  // having to stand there.
  BuffGigHandler reach;
  reach.Init(plate, &buff, PlateController());
  for (const Plate* reached : reach.AffectedPlates()) indicator->PlaceShadowPlateBuff(buff.buffs, reached->Position());
}

void CardPlayerController::ReturnShadowCard() {
  if (indicator) indicator->HideShadow();
}
