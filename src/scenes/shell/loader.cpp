#include "scenes/shell/loader.h"

#include "core/shell/scene_transition_controller.h"
#include "engine/draw/pictures.h"
#include "engine/scene/world.h"
#include "scenes/long_lived.h"
#include "scenes/parts/parts.h"
#include "scenes/scene_builders.h"

void InitialLoad::Start() {
  Pictures::Get().Prepare(TitlePictures());  // Beside the rest.
  StartRoutine(Load());
}

// An object starts and runs for a frame before the next one is made.
Routine InitialLoad::Load() {
  for (const LongLived& object : LongLivedObjects()) {
    Say(object.label);
    World::Get().KeptRoot().Build("long-lived", object.build);
    co_await NextFrame();
  }
  Say("Generic/g_done_exclamationmark");
  SceneTransitionController::Instance()->GoToScene(SceneId::Title, LoadingStyle::Dawg);
}

void InitialLoad::Say(const char* term) {
  if (txtLoadingLabel) parts::Say(*txtLoadingLabel, term);
}

InitialLoad& BuildLoader(Node& root) {
  Node& loader = root.AddChild("loader");
  loader.Hide();
  parts::Scenery(loader, "scenery/logo", {290, 34, 700, 300});
  Node& slate = parts::Slate(loader, {.at = {440, 640}, .size = {400, 36}});
  auto& load = loader.Add<InitialLoad>();
  load.txtLoadingLabel =
      parts::Text(slate, {.size = {400, 36}, .style = parts::Aligned(parts::Body(17), Align::Centre)});
  return load;
}
