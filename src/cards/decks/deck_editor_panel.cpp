#include "cards/decks/deck_editor_panel.h"

#include "cards/catalogue/card_identity.h"
#include "cards/lists/popout_card_info_controller.h"
#include "core/shell/audio_manager.h"
#include "core/ui/standard_ui_controller.h"
#include "data/player_data_controller.h"
#include "engine/input/input.h"
#include "engine/scene/world.h"

namespace {

// A hand that is too fast for its own good may let go a little past the deck.
constexpr double OverDeckSeconds = 0.1;

void ShowCardDetail(CardId card) {
  if (auto* details = PopoutCardInfoController::Instance()) details->Popout(card);
}

}  // namespace

void DeckEditorPanel::Awake() {
  StandardUIController::RespondToBack(BackStep::Popup, *this, &DeckEditorPanel::CancelDrag);
  Input::Get().PressesCancelled.Add(Bind(*this, &DeckEditorPanel::CancelDrag));
  PlayerDataController::Instance()->DeckPickChanged.Add(Bind(*this, &DeckEditorPanel::CancelDrag));
  // Heard wherever it happens: the card that was pressed may be gone by then.
  Input::Get().AnyReleased.Add(Bind(*this, &DeckEditorPanel::Release));
}

void DeckEditorPanel::Press(CardId card, Source source, const PointerEvent& e) {
  if (held) return;
  // There is no second copy to drag.
  if (source == Source::Inventory && deckController->IsDecklistContainThis(card)) return ShowCardDetail(card);
  held = Held{.card = card, .source = source, .pointer = e};
  NoticeDeck();
}

void DeckEditorPanel::Drag(const PointerEvent& e) {
  if (!held || held->pointer.finger != e.finger) return;
  held->pointer = e;
  NoticeDeck();
  draggedCard->SetWorldPosition(e.place);
  if (held->isDragged || (e.place - e.start).Length() <= MinimumDragDistance) return;
  held->isDragged = true;
  draggedCard->Show();
  AudioManager::PlayAudio(AudioId::SFX_SelectCard);
  DraggedCardChanged.Raise(held->card);
}

void DeckEditorPanel::NoticeDeck() {
  if (deckArea->WorldBox().Contains(held->pointer.place)) held->lastOverDeck = World::Get().Now();
}

void DeckEditorPanel::Update(float) {
  if (held) NoticeDeck();
}

void DeckEditorPanel::Release(const PointerEvent& e) {
  Drag(e);  // It may have come all the way since the last frame.
  if (!held || held->pointer.finger != e.finger) return;
  const Held released = *held;
  CancelDrag();
  if (released.isDragged) {
    Drop(released);
  } else {
    ShowCardDetail(released.card);
  }
}

void DeckEditorPanel::Drop(const Held& dropped) {
  const bool isOverDeck = dropped.lastOverDeck >= 0 && World::Get().Now() - dropped.lastOverDeck <= OverDeckSeconds;
  const bool comesIn = dropped.source == Source::Inventory;
  if (comesIn != isOverDeck) return;
  if (!(comesIn ? TakeIn(dropped.card) : deckController->RemoveCardToDecklist(dropped.card))) {
    return DropRefused.Raise();
  }
  AudioManager::PlayAudio(comesIn ? AudioId::SFX_PlayCard : AudioId::SFX_DrawCard);
}

bool DeckEditorPanel::TakeIn(CardId card) {
  if (CardIdentity::IsFriend(card) && deckController->FriendsCountIsMaxed()) return false;
  return AddCardToDeck(card);
}

bool DeckEditorPanel::CancelDrag() {
  if (!held) return false;
  held.reset();
  draggedCard->Hide();
  DraggedCardChanged.Raise(CardId::Undefined);
  return true;
}

void DeckEditorPanel::OnHidden() { CancelDrag(); }

void DeckEditorPanel::OnAppPaused(bool paused) {
  if (paused) CancelDrag();
}

void DeckEditorPanel::Closed() {
  UIPanel::Closed();
  DeckEditEnded.Raise();
}

void DeckEditorPanel::SwitchedOff() {
  UIPanel::SwitchedOff();
  DeckEditEnded.Raise();
}

void DeckEditorCard::OnPointerDown(const PointerEvent& e) {
  if (card != CardId::Undefined) editor.Press(card, source, e);
}
