#pragma once

// The pages of a scene's PanelsController. Lessons find them by these numbers.
namespace hub {
enum PanelId { ArtifactsPanel = 0, DecksPanel = 1, UpgradesPanel = 2, HomePanelId = 3, ShopPanel = 4 };
}

namespace drawer {
enum PanelId { ArtifactsPanel = 0, CharactersPanel = 1, PrestigePanel = 2, ShopPanel = 3 };
}
