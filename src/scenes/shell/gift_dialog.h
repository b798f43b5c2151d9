#pragma once

class Node;

// The scene's GiftPopup, above all dialogs.
void AddGiftPopup(Node& scene);
