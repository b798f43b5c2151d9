#pragma once

class Node;

// Every control in every state, the cards and the colours.
void BuildPartsPage(Node& root);
// What screens are put together from: dialogs, lists, views.
void BuildPanelsPage(Node& root);
// A book, the styles of texts, and small marks.
void BuildBookPage(Node& root);
// Panels with their tabs, a dialog, a message and a counter at work.
void BuildScreensPage(Node& root);
// Every character; buttons choose what they all do, over and over.
void BuildCastPage(Node& root);
void BuildFriendsPage(Node& root);
void BuildNeutralsPage(Node& root);
// What is told about every card, at any level.
void BuildDetailsPage(Node& root);
// Every effect, over and over, on two pages.
void BuildFirstEffectsPage(Node& root);
void BuildMoreEffectsPage(Node& root);
