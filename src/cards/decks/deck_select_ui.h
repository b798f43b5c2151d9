#pragma once

#include "core/dialogs/standard_ui.h"
#include "core/ui/page_arrows.h"
#include "data/player_runtime_data.h"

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
  void GoPage(int pageId);  // Nothing happens when it has no decks.
  void ResetPageId() { page.current = 0; }
  int DeckCountInPage(int pageId) const;
  const Pager& Page() const { return page; }
  static Deck DeckAt(int deckId);  // Empty when the player has never had it.

  void ShowDeckSelections();  // One after the other.
  void HideDeckSelections();
  void HideDeckSelectionsDirect();
  DeckSelectionItem& GetSelectionItem(int place) const { return *deckSelections.at(static_cast<size_t>(place)); }

  std::vector<Ref<DeckSelectionItem>> deckSelections;  // By their place on the page.
  PageArrows pageArrows;

  void OnOpened() override;
  void OnClosed() override;

 private:
  void InitDeckSelections();
  void Answer(const Callback<int>& callback, int deckId);

  Pager page{.perPage = 4};
  Callback<int> selectedDeckCallback, editDeckCallback;
};
