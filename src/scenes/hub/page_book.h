#pragma once

#include "core/ui/standard_ui.h"

namespace hub {

// Lets `ui` open this book as a whole page: on the wallpaper, over the home screen and its tabs, under the header. Its
// node is a child of the scene.
void OpenAsPage(StandardUI& ui, Node& book);

}  // namespace hub
