#pragma once

#include "core/ui/pager.h"
#include "core/ui/standard_ui.h"
#include "data/player_runtime_data.h"
#include "engine/base/event.h"

class DeckSelectionItem;

// Asks which deck comes along. Whoever opens it says what happens with the answer.
class DeckSelectUI : public StandardUI {
 public:
  // With the deck's number, from 0. Forgotten when the dialog closes.
  void InitSelected(Callback<int> callback) { selectedDeckCallback = std::move(callback); }
  void InitEdit(Callback<int> callback) { editDeckCallback = std::move(callback); }
  void OpenThis() { OnOpened(); }

  void SelectDeck(int deckId) { Answer(selectedDeckCallback, deckId); }
  void EditDeck(int deckId) { Answer(editDeckCallback, deckId); }

  void MovePageId(int direction);
  const Pager& Page() const { return page; }
  static Deck DeckAt(int deckId);  // Empty when the player has never had it.

  Event<> Opened;
  Event<> PageChanged;  // Also whenever it opens.

  std::vector<Ref<DeckSelectionItem>> selectionItems;  // By their place on the page.
  DeckSelectionItem& GetSelectionItem(int place) const { return *selectionItems.at(static_cast<size_t>(place)); }

  void OnOpened() override;
  void OnClosed() override;

 private:
  void Answer(const Callback<int>& callback, int deckId);

  Pager page{.perPage = 4};
  Callback<int> selectedDeckCallback, editDeckCallback;
};
