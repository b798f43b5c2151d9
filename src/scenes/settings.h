#pragma once

class Node;
class StandardUI;
class StandardUIController;

// The settings dialog. A scene binds its gear to it:
//   .onClick = Bind(AddSettings(root), &StandardUI::OnOpened)
StandardUI& AddSettings(Node& scene);

// Asks before the game ends. It lives as long as the program.
StandardUI& AddQuitDialog(Node& holder, StandardUIController& controller);
