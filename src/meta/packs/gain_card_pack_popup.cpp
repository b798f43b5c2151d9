#include "meta/packs/gain_card_pack_popup.h"

#include <algorithm>

#include "cards/catalogue/card_factory.h"
#include "core/constants/game_constants.h"
#include "core/dialogs/click_guard.h"
#include "core/dialogs/popup_queue.h"
#include "core/dialogs/standard_ui_controller.h"
#include "core/shell/audio_manager.h"
#include "core/shell/settings_manager.h"
#include "data/player.h"
#include "engine/draw/sprite.h"
#include "engine/motion/animator.h"
#include "engine/motion/camera_shake.h"
#include "looks/figure.h"
#include "meta/packs/pack_card_view.h"
#include "meta/packs/scale_and_move_tween.h"

namespace {

constexpr int ShowLayer = 0, BlackenLayer = 1;
constexpr float WaitPhaseOne = 0.9f, WaitPhaseTwo = 0.5f, PopInterval = 0.28f, PopDuration = 0.24f;
constexpr Vec2 OriginScale{0.15f, 0.15f};

// How a rarity is celebrated: while the machine works, and when such a card lands.
struct Fanfare {
  Colour glow;
  float openingShake, openingSeconds, landingShake;
  AudioId landingSound;
};
constexpr float LandingShakeSeconds = 0.3f;

Fanfare FanfareOf(CardRarity rarity) {
  if (rarity == CardRarity::Legendary)
    return {GameConstants::LegendaryColor, 10, 0.7f, 14, AudioId::SFX_LegendaryCardPack};
  if (rarity == CardRarity::Epic) return {GameConstants::EpicColor, 5, 0.5f, 7, AudioId::SFX_EpicCardPack};
  return {GameConstants::RareColor, 0, 0, 0,
          rarity < CardRarity::Epic ? AudioId::SFX_CommonCardPack : AudioId::Undefined};
}

CardRarity RarityOf(CardId id) { return CardFactory::Instance().GetRarity(id); }

}  // namespace

GainCardPackPopupV2::GainCardPackPopupV2(Node& receivedParent, Node::Builder cardUIPrefab)
    : myAnimator(node.Get<Animator>()) {
  pooler.Init(receivedParent, std::move(cardUIPrefab));
  myAnimator->Await("StartShow", {"Show"}, Bind(*this, &GainCardPackPopupV2::StartShow));
  myAnimator->Await("OnBlackenDone", {"StopBlacken"}, Bind(*this, &GainCardPackPopupV2::OnBlackenDone));
  myAnimator->Offer("BoisDoRun", Bind(*this, &GainCardPackPopupV2::BoisDoRun));
  myAnimator->Offer("BoisDoAttack", Bind(*this, &GainCardPackPopupV2::BoisDoAttack));
  myAnimator->Reached.Add(Bind(*this, &GainCardPackPopupV2::BoisSetShadow));
  StandardUIController::RespondToBack(BackStep::Show, *this, &GainCardPackPopupV2::GoOnByBackKey);
  PopupQueue::WaitWhileShown(node);
}

bool GainCardPackPopupV2::GoOnByBackKey() {
  if (!node.IsShown()) return false;
  if (cancellor->IsShown()) {
    OnCancelled();
  } else {
    SkipToShow();
  }
  return true;
}

void GainCardPackPopupV2::Init(std::vector<CardId> cards) {
  StopRoutines();
  deactive = hasPopped = false;
  pooler.ReturnAll();
  cancellor->Hide();
  glow->Hide();
  skipHint->Hide();
  acquiredCards = std::move(cards);
  myAnimator->Play("Show", ShowLayer);
  myAnimator->Play("Blacken", BlackenLayer);
  for (const Ref<Node>& object : disableWhenMute) object->SetShown(SettingsManager::Instance()->CurrentSFXState());
}

void GainCardPackPopupV2::StartShow() {
  skipHint->Show();
  StartRoutine(Open());
}

Routine GainCardPackPopupV2::Open() {
  machineAnimator->Play("Activate");
  co_await Seconds(WaitPhaseOne);
  Glow();
  const Fanfare fanfare = FanfareOf(BestRarity());
  if (fanfare.openingShake > 0) camera->ShakeCamera(fanfare.openingShake, fanfare.openingSeconds);
  co_await Seconds(WaitPhaseTwo);
  StartPopOut();
}

void GainCardPackPopupV2::SkipToShow() {
  if (hasPopped) return;
  StopRoutines();
  myAnimator->Stop(ShowLayer);  // Both clips end where everything stands without them.
  myAnimator->Stop(BlackenLayer);
  machineAnimator->Stop();
  for (const Ref<Node>& object : disableWhenMute) object->Hide();
  BoisSetShadow(1);
  Glow();
  StartPopOut();
}

void GainCardPackPopupV2::StartPopOut() {
  hasPopped = true;
  skipHint->Hide();
  BoisDoAttack();
  StartRoutine(PopOut());
}

Routine GainCardPackPopupV2::PopOut() {
  shownCounter = 0;
  cancellor->SetShown(acquiredCards.empty());
  for (size_t card = 0; card < acquiredCards.size(); ++card) {
    co_await Seconds(PopInterval);
    Throw(card);
  }
}

void GainCardPackPopupV2::Throw(size_t card) {
  const PopPosition& place = popPositions.at(RankOf(card));
  PackCardView& view = *pooler.GetDuvaObject<PackCardView>();
  view.Init(acquiredCards[card], IsNew(card));
  view.node.angle = place.angle;
  view.node.Get<ScaleAndMoveTween>()->ScaleAndMove(
      originPos, place.middle, OriginScale, {place.scale, place.scale}, PopDuration,
      Bind(*this, &GainCardPackPopupV2::IterateShownCount, DrawAnimInfo{acquiredCards[card], view}));
}

void GainCardPackPopupV2::IterateShownCount(const DrawAnimInfo& info) {
  const Fanfare fanfare = FanfareOf(RarityOf(info.id));
  info.view->Land(RarityOf(info.id));
  if (fanfare.landingShake > 0) camera->ShakeCamera(fanfare.landingShake, LandingShakeSeconds);
  if (fanfare.landingSound != AudioId::Undefined) AudioManager::PlayAudio(fanfare.landingSound);
  if (++shownCounter < acquiredCards.size()) return;
  cancellor->Show();
  SwallowLateClicks(cancellor->WorldBox(), 0.7f);  // Who has skipped the machine may still be clicking there.
}

// How many cards get a better place: the rarer ones, and the earlier ones of its own rarity.
size_t GainCardPackPopupV2::RankOf(size_t card) const {
  const CardRarity own = RarityOf(acquiredCards[card]);
  size_t rank = 0;
  for (size_t other = 0; other < acquiredCards.size(); ++other) {
    const CardRarity rarity = RarityOf(acquiredCards[other]);
    if (rarity > own || (rarity == own && other < card)) ++rank;
  }
  return rank;
}

// The first copy of a card that the player has only from this pack.
bool GainCardPackPopupV2::IsNew(size_t card) const {
  const CardId id = acquiredCards[card];
  return Player().CardOwnCount(id) ==
         std::count(acquiredCards.begin() + static_cast<long>(card), acquiredCards.end(), id);
}

CardRarity GainCardPackPopupV2::BestRarity() const {
  CardRarity best = CardRarity::Common;
  for (const CardId id : acquiredCards) best = std::max(best, RarityOf(id));
  return best;
}

void GainCardPackPopupV2::Glow() {
  for (const Ref<Image>& light : refGlowParticles) light->look.tint = FanfareOf(BestRarity()).glow;
  glow->Show();
}

void GainCardPackPopupV2::OnCancelled() {
  if (std::exchange(deactive, true)) return;
  myAnimator->Play("StopBlacken", BlackenLayer);
  myAnimator->Play("Hide", ShowLayer);
  UIClosed.Raise();
}

void GainCardPackPopupV2::OnBlackenDone() {
  node.Hide();
  SwallowLateClicks(cancellor->WorldBox());
  UIDrawFullDone.Raise();
}

void GainCardPackPopupV2::BoisPlay(const char* clip) {
  for (const Ref<Animator>& boi : pizzaBoiAnimators) boi->Play(clip);
}

void GainCardPackPopupV2::BoisSetShadow(int active) {
  for (const Ref<Animator>& boi : pizzaBoiAnimators) boi->node.Get<Figure>()->hasShadow = active == 1;
}
