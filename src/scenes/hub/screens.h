#pragma once

#include "cards/decks/deck_screen.h"

class CharacterDisplay;

// The hub's own screens, each in the file of its name.
namespace hub {

struct Doorway;

void AddHome(Node& pages, PanelsController& panels, PanelProperties properties);
void AddUpgrades(Node& pages, PanelsController& panels, PanelProperties properties);
void AddDeckEditor(Node& pages, PanelsController& panels, PanelProperties properties);

CharacterDisplay& BuildStage(Node& home);      // Where the favourite deck stands.
void BuildInventory(DeckEditorPanel& editor);  // The right half of the deck editor.
Node& BuildHeader(Node& root);                 // The player and what he owns, above all pages.
DeckSelectUI& BuildDeckSelect(Node& scene);
Callback<> BuildCollection(const Doorway& doorway);  // Every card there is.

}  // namespace hub
