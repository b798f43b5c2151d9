/*
 * Turns one description of a showing into a running game: it decides whether a window is needed,
 * creates the game, prepares the player's data, enters the scene, and then either leaves it to the
 * user or plays the steps and takes the picture. The player has to be ready before the scene is
 * entered, so that the scene is built from his data. The preview's own scenes are added by one
 * function, for the game and for the printed list alike.
 */
#include "showing.h"

#include <stdexcept>

#include "artifacts/artifact_composer.h"
#include "artifacts/artifact_controller.h"
#include "cards/catalogue/card_factory.h"
#include "data/player.h"
#include "devtools/devtools.h"
#include "gallery.h"
#include "robot/game.h"
#include "robot/hand.h"
#include "robot/pupil.h"
#include "robot/script.h"
#include "robot/typical_player.h"
#include "scenes/all_scenes.h"

namespace {

void AddOwnScenes(Scenes& scenes) {
  AddGallery(scenes);
  devtools::AddScenes(scenes);
}

void GiveCards(int copies) {
  constexpr int HighestLevel = 9;
  auto& player = Player();
  OrderedMap<CardId, int> cards;
  for (const CardDataPair& card : CardFactory::Instance().CardDataPairDict()) {
    cards[card.key] = copies;
    // Spreads the levels over 1 to 9 by the card's number: 20 gives 1 + 2 = 3. The result is the
    // same on each call.
    player.SetCardUpgradeLevel(card.key, 1 + ToInt(card.key) % HighestLevel);
  }
  player.BulkAddCard(cards);
  ArtifactController& artifacts = *ArtifactController::Instance();
  for (const ArtifactId id : ArtifactComposer::AllArtifacts()) {
    // Leaves out the artifacts whose number divides by three, so that owned and missing ones can
    // be seen together.
    if (ToInt(id) % 3 > 0 && !artifacts.HasArtifact(id)) artifacts.AddArtifact(id, 1);
  }
  player.AddToGem(1280);
  player.AddToBookNeutral(640);
  player.AddToBookEpic(176);
  player.AddToBookLegendary(96);
  player.AddToBookZhuangBi(14);
}

// Works on a copy, because the stage may be filled in below while the caller's showing stays as it
// was.
void PreparePlayer(Showing showing) {
  // A new player's lessons would lie over the developer panels.
  constexpr int PanelsStage = 120;
  const bool isNewPlayer = !showing.stage && !showing.run && showing.data.empty();
  if (isNewPlayer && showing.scene.starts_with(devtools::ListScene)) showing.stage = PanelsStage;

  // Who begins before the hub begins as a new player does.
  if (showing.scene != FirstScene && showing.scene != SceneId::Title && showing.data.empty()) robot::SkipLessons();
  if (!showing.stage && !showing.run && showing.copies == 0 && showing.deck.empty()) return;
  if (showing.scene == FirstScene) throw std::runtime_error("There is no player yet at the gates: begin at the title");
  // The stage goes first where both are given: with stage 50 and run 30 the player is typical for
  // 50, and his run is saved at 30. A run alone serves for both. The chosen deck is taken up after
  // this, so that it replaces the usual one.
  if (showing.stage || showing.run) robot::BecomeTypicalPlayer(showing.stage ? *showing.stage : *showing.run);
  if (showing.copies > 0) GiveCards(showing.copies);
  if (!showing.deck.empty()) robot::TakeUpDeck(showing.deck);
  if (showing.run) robot::SaveTypicalRun(*showing.run);
}

}  // namespace

void Show(const Showing& showing) {
  // Steps or a picture mean that no hand is needed; watching opens a window all the same.
  const bool isPlayedByHand = !showing.isWatched && showing.shot.empty() && showing.steps.empty();
  robot::Game game({.seed = showing.seed,
                    .data = showing.data,
                    .hasWindow = isPlayedByHand || showing.isWatched,
                    .showsSteps = showing.isWatched,
                    .pictureSize = showing.pixels,
                    .beginsAtGates = showing.scene == FirstScene,
                    .addMoreScenes = AddOwnScenes});
  App& app = game.GetApp();
  CheckTables();
  PreparePlayer(showing);
  game.Enter(showing.scene);
  if (isPlayedByHand) {
    if (!app.Run()) throw std::runtime_error("The game could not be saved");
    return;
  }
  robot::Play(game, showing.steps);
  robot::Wait(showing.seconds);
  if (!showing.shot.empty()) app.SavePicture(showing.shot);
  app.End();
}

std::string ListScenes() {
  // A registry of its own is enough for the names, so listing starts no game.
  Scenes scenes;
  AddAllScenes(scenes);
  AddOwnScenes(scenes);
  std::string list;
  for (const std::string& name : scenes.Names()) list += "  " + name + "\n";
  return list;
}
