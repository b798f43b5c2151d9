#include "cards/decks/deck_editor_panel.h"

#include <algorithm>

#include "cards/catalogue/card_identity.h"
#include "cards/decks/dragged_card.h"
#include "cards/lists/popout_card_info_controller.h"
#include "core/dialogs/standard_ui_controller.h"
#include "core/shell/audio_manager.h"
#include "data/player.h"
#include "engine/input/input.h"
#include "engine/scene/world.h"

namespace {

using Source = DeckEditorCard::Source;

// A quick hand may let go a little past the deck. A card that flies further than this out of it was thrown out.
constexpr double OverDeckSeconds = 0.1;
constexpr float ThrowDistance = 40;

void ShowCardDetail(CardId card) {
  if (auto* details = PopoutCardInfoController::Instance()) details->Popout(card);
}

}  // namespace

void DeckEditorPanel::Awake() {
  StandardUIController::RespondToBack(BackStep::Popup, *this, &DeckEditorPanel::EndDrag);
  Input::Get().PressesCancelled.Add(Bind(*this, &DeckEditorPanel::EndDrag));
  Player().DeckPickChanged.Add(Bind(*this, &DeckEditorPanel::EndDrag));
  // Heard wherever it happens: the card that was pressed may be gone by then.
  Input::Get().AnyReleased.Add(Bind(*this, &DeckEditorPanel::Release));
}

void DeckEditorPanel::Press(CardId card, Source source, const PointerEvent& e) {
  if (held) return;
  held = Held{.card = card, .source = source, .pointer = e};
  NoticeDeck();
}

void DeckEditorPanel::Drag(const PointerEvent& e) {
  if (!held || held->pointer.finger != e.finger) return;
  held->pointer = e;
  NoticeDeck();
  draggedCard->node.SetWorldPosition(e.place);
  if (!held->isDragged && (e.place - e.start).Length() > MinimumDragDistance) StartDrag();
}

void DeckEditorPanel::StartDrag() {
  if (held->source == Source::InventoryInUse) {
    EndDrag();
    return deckController->ShowWhyNot(DeckHints::HasCard);
  }
  held->isDragged = true;
  draggedCard->DragThis(held->card);
  deckController->MarkDragged(held->card);
  AudioManager::PlayAudio(AudioId::SFX_SelectCard);
}

void DeckEditorPanel::NoticeDeck() {
  if (DistanceFromDeck(held->pointer) == 0) held->lastOverDeck = World::Get().Now();
}

void DeckEditorPanel::Update(float) {
  if (held) NoticeDeck();
}

void DeckEditorPanel::Release(const PointerEvent& e) {
  Drag(e);  // It may have come all the way since the last frame.
  if (!held || held->pointer.finger != e.finger) return;
  const Held released = *held;
  EndDrag();
  if (released.isDragged) {
    Drop(released);
  } else {
    ShowCardDetail(released.card);
  }
}

void DeckEditorPanel::Drop(const Held& dropped) {
  const bool isOverDeck = dropped.lastOverDeck >= 0 && World::Get().Now() - dropped.lastOverDeck <= OverDeckSeconds;
  if (dropped.source == Source::Inventory && isOverDeck) TakeIn(dropped.card);
  const bool stays = isOverDeck && DistanceFromDeck(dropped.pointer) < ThrowDistance;
  if (dropped.source == Source::Deck && !stays) TakeOut(dropped.card);
}

float DeckEditorPanel::DistanceFromDeck(const PointerEvent& e) const {
  const Rect deck = deckArea->WorldBox();
  const Vec2 nearest{std::clamp(e.place.x, deck.x, deck.x + deck.w), std::clamp(e.place.y, deck.y, deck.y + deck.h)};
  return (e.place - nearest).Length();
}

void DeckEditorPanel::TakeIn(CardId card) {
  if (CardIdentity::IsFriend(card) && deckController->FriendsCountIsMaxed()) {
    return deckController->ShowWhyNot(DeckHints::NoMoreFriends);
  }
  if (!AddCardToDeck(card)) return deckController->ShowWhyNot(DeckHints::Full);
  AudioManager::PlayAudio(AudioId::SFX_PlayCard);
}

void DeckEditorPanel::TakeOut(CardId card) {
  if (!deckController->RemoveCardToDecklist(card)) return deckController->ShowWhyNot(DeckHints::Locked);
  inventoryController->RefreshCard(card);
  AudioManager::PlayAudio(AudioId::SFX_DrawCard);
}

bool DeckEditorPanel::AddCardToDeck(CardId id) {
  if (!deckController->AddCardToDecklist(id)) return false;
  inventoryController->RefreshCard(id);
  return true;
}

bool DeckEditorPanel::EndDrag() {
  if (!held) return false;
  held.reset();
  draggedCard->ResetThis();
  deckController->MarkDragged(NoCard);
  return true;
}

void DeckEditorPanel::OnHidden() { EndDrag(); }

void DeckEditorPanel::OnAppPaused(bool paused) {
  if (paused) EndDrag();
}

void DeckEditorPanel::Closed() {
  UIPanel::Closed();
  DeckEditEnded.Raise();
}

void DeckEditorPanel::SwitchedOff() {
  UIPanel::SwitchedOff();
  DeckEditEnded.Raise();
}
