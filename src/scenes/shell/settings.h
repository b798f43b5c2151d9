#pragma once

class Node;
class StandardUI;

// The settings dialog. A scene binds its gear to it:
//   .onClick = Bind(AddSettings(root), &StandardUI::OnOpened)
StandardUI& AddSettings(Node& scene);
