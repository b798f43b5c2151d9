#include "scenes/all_scenes.h"

#include "board/card/skill_clips.h"
#include "engine/scene/scenes.h"
#include "engine/system/folders.h"
#include "engine/tables/table.h"
#include "passives/enum_to_class.h"
#include "records/ids/scene_ids.h"
#include "scenes/scene_builders.h"

void AddAllScenes(Scenes& scenes) {
  AddSkills();
  const std::vector<std::string> gatePictures = {
      "scenery/lawn", "scenery/title_blanket", "scenery/bunting", "scenery/logo", "ui/paper", "scenery/cover_dog"};
  scenes.Add(std::string(FirstScene), BuildPermissionGate, gatePictures);  // Mostly goes on at once.
  scenes.Add(std::string(GatesScene), BuildGates, gatePictures);
  scenes.Add(std::string(SceneId::Title), BuildTitle, TitlePictures());
  scenes.Add(std::string(SceneId::ArenaBattle), BuildArenaBattle, {"scenery/blanket_own", "scenery/blanket_enemy"});
  scenes.Add(std::string(SceneId::Endless), BuildEndless,
             {"scenery/lawn", "scenery/market", "scenery/blanket_own", "scenery/blanket_enemy", "scenery/cloth",
              "scenery/sheet"});
  const std::vector<std::string> boardPictures = {"scenery/blanket_own", "scenery/blanket_enemy", "scenery/cloth"};
  scenes.Add(std::string(SceneId::BossChallenge), BuildBossChallenge, boardPictures);
  scenes.Add(std::string(SceneId::DraftChallenge), BuildDraftChallenge, boardPictures);
  scenes.Add(std::string(SceneId::TapChallenge), BuildTapChallenge, boardPictures);
  scenes.Add(std::string(SceneId::Deck), BuildDeck, {"scenery/lawn", "scenery/cloth"});
}

void CheckTables() {
  CheckTableFiles(ContentFolder());
  CheckSkillClips();
}
