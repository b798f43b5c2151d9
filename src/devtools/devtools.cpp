/*
 * Registers the list of developer panels and one scene for each panel. The table Panels drives
 * both: BuildList makes a slate with a button for each row, and AddScenes adds the scene that this
 * button opens. Such a scene is an ordinary one, or the bare lawn, with a desk on it that carries
 * the panel's controls, a log and the way back to the list.
 */
#include "devtools/devtools.h"

#include "core/shell/scene_transition_controller.h"
#include "devtools/layout/desk.h"
#include "devtools/layout/panels.h"
#include "engine/scene/scenes.h"
#include "engine/widgets/grid.h"
#include "scenes/parts/block.h"
#include "scenes/parts/boxes.h"
#include "scenes/parts/buttons.h"
#include "scenes/parts/text.h"
#include "scenes/scene_builders.h"

namespace devtools {

namespace {

constexpr float TallLog = 172, LowLog = 102;  // The low one stays above the board.

// Also serves as a mark: AddScenes compares a panel's builder with this function to choose the
// height of the log.
void BuildLawn(Node& root) { parts::AddBox(root, parts::BoxAt({}, CanvasSize), "scenery/lawn"); }

struct Panel {
  // The name becomes part of the scene's name, so no two panels may share one.
  const char *name, *title, *purpose;
  void (*buildScene)(Node& root);
  void (*add)(Desk& desk);

  std::string Scene() const { return std::string(ListScene) + "-" + name; }
};

// The order here is the order on the list. The 17 panels in 3 columns make 6 rows; the last starts
// at 92 + 5 * 84 = 512 and ends at 584, within the board's 616. A seventh row would end at 668,
// beyond it.
constexpr Panel Panels[] = {
    {"run", "Run", "Start, speed, badges, formulas", BuildEndless, AddEndlessPanel},
    {"player", "Player", "Hand, auto play, gifts", BuildEndless, AddPlayerPanel},
    {"enemies", "Enemies", "Dummies, waves and bosses", BuildEndless, AddEnemyPanel},
    {"taps", "Taps", "The slingshot on its own", BuildEndless, AddTapPanel},
    {"camera", "Camera", "Both shakes", BuildEndless, AddCameraPanel},
    {"artifacts", "Artifacts", "Any artifact, level by level", BuildEndless, AddArtifactPanel},
    {"deck", "Deck", "The editor, a counting text", BuildDeck, AddDeckPanel},
    {"title", "Title", "The change of scene", BuildTitle, AddTitlePanel},
    {"texts", "Texts", "Card names and skills", BuildLawn, AddTextsPanel},
    {"preferences", "Preferences", "What is stored, and when", BuildLawn, AddPreferencesPanel},
    {"pointer", "Pointer", "Where a press arrives", BuildLawn, AddPointerPanel},
    {"words", "Words", "Splits a text into the log", BuildLawn, AddWordsPanel},
    {"note", "Note", "A line on the screen", BuildLawn, AddNotePanel},
    {"cloud", "Cloud", "The backend's functions", BuildLawn, AddCloudPanel},
    {"sign-in", "Sign-in", "Accounts and their links", BuildLawn, AddSignInPanel},
    {"ads", "Ads", "Clips from both managers", BuildLawn, AddAdsPanel},
    {"analytics", "Analytics", "Sends one event", BuildLawn, AddAnalyticsPanel},
};

Callback<> GoTo(std::string scene) {
  // The callback owns the name, because it runs long after the caller's string is gone.
  return [scene = std::move(scene)] { SceneTransitionController::Instance()->GoToScene(scene, LoadingStyle::Dawg); };
}

void BuildList(Node& root) {
  constexpr GridRules Cells{.columns = 3, .step = {384, 84}, .start = {32, 92}};
  BuildLawn(root);
  Node& board = parts::Panel(root, {.at = {40, 52}, .size = {1200, 616}});
  parts::Text(
      board, {.at = {32, 24}, .size = {1136, 48}, .text = parts::Fixed("Developer panels"), .style = parts::Title(28)});
  int cell = 0;
  for (const Panel& panel : Panels) {
    Node& well = parts::Slate(board, {.at = Cells.CornerOf(cell++), .size = {368, 72}});
    parts::Button(well, {.at = {12, 12},
                         .size = {136, 48},
                         .text = parts::Fixed(panel.title),
                         .colour = Paint::Sky,
                         .onClick = GoTo(panel.Scene()),
                         .textSize = 17});
    parts::Text(well, {.at = {158, 12},
                       .size = {200, 48},
                       .text = parts::Fixed(panel.purpose),
                       .style = parts::Aligned(parts::Body(15, tint::OnPlum), Align::Left)});
  }
}

}  // namespace

void AddScenes(Scenes& scenes) {
  scenes.Add(std::string(ListScene), BuildList);
  for (const Panel& panel : Panels) {
    // The reference stays good after the loop, since Panels lives as long as the program. A copy
    // as loop variable would be gone by the time the scene is built.
    scenes.Add(panel.Scene(), [&panel](Node& root) {
      panel.buildScene(root);
      // The desk goes onto the finished scene and lives only until this callback returns, so a
      // panel must not keep a reference to it.
      Desk desk(root, panel.title, panel.buildScene == BuildLawn ? TallLog : LowLog, GoTo(std::string(ListScene)));
      panel.add(desk);
    });
  }
}

}  // namespace devtools
