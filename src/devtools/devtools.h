#pragma once

#include <string_view>

class Scenes;

namespace devtools {

// The scene that lists the panels. That of a panel is named after it: "devtools-enemies".
inline constexpr std::string_view ListScene = "devtools";

// Panels that drive the game's services by hand. They give real rewards and can replace the player's record, so only
// the preview and the tests have them.
void AddScenes(Scenes& scenes);

}  // namespace devtools
