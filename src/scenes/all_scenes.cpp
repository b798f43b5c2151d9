#include "scenes/all_scenes.h"

#include "engine/scenes.h"
#include "records/scene_ids.h"
#include "scenes/scene_builders.h"

void AddAllScenes(Scenes& scenes) {
  scenes.Add(std::string(FirstScene), BuildPermissionGate);
  scenes.Add(std::string(GatesScene), BuildGates);
  scenes.Add(std::string(SceneId::Title), BuildTitle, {"scenery/lawn", "scenery/title_blanket", "scenery/logo"});
  scenes.Add(std::string(SceneId::Endless), BuildEndless, {"scenery/blanket_own", "scenery/blanket_enemy"});
  scenes.Add(std::string(SceneId::Deck), BuildDeck, {"scenery/lawn", "scenery/cloth"});
}
