/*
 * Builds the panel that introduces a challenge and holds the button to start it. It is made empty
 * and hidden; when the mode has prepared a challenge, the texts and the leader's picture are
 * filled in and it appears.
 */
#include "core/animated/motion.h"
#include "core/dialogs/pop_up.h"
#include "modes/challenges/boss_challenge.h"
#include "modes/challenges/challenge_poster.h"
#include "scenes/board/orders.h"
#include "scenes/challenges/challenge_screens.h"
#include "scenes/parts/parts.h"

// On the enemy's blanket: the player can set out his first cards meanwhile.
void challenges::BuildIntro(Node& root, BossChallenge& mode) {
  Node& panel = parts::Panel(root, {.at = {668, 160}, .size = {380, 376}});
  panel.Hide();
  panel.order = order::Screen;
  PopUp& popUp = panel.Add<PopUp>();
  parts::Awning(panel, Paint::Coral).position = {0, -2};
  Label& title =
      parts::Text(panel, {.at = {16, 38}, .size = {348, 40}, .style = parts::Aligned(parts::Title(), Align::Centre)});
  Label& idea = parts::CentredText(
      panel,
      {.at = {24, 192}, .size = {332, 68}, .style = parts::Paragraph(18, tint::White, Align::Centre, parts::Dense)});
  parts::Text(panel, {.at = {28, 256},
                      .size = {324, 32},
                      .text = "Challenges/set_out_cards",
                      .style = parts::Aligned(parts::Body(16, tint::OnPlum), Align::Centre)});
  // The click only asks the mode to start. The panel leaves when the mode announces
  // StartGameInitiated, bound at the end.
  Button& start = parts::Button(panel, {.at = {70, 290},
                                        .size = {240, 68},
                                        .text = "Challenges/fight",
                                        .onClick = Bind(mode, &BossChallenge::StartBossChallenge)});
  start.node.Add<Beckon>(1.04f, true);

  mode.Prepared.Add([&panel, &title, &idea](const SO_CustomWaveData& challenge) {
    title.SetText(challenge.GetLocalizedTitle());
    idea.SetText(challenge.GetLocalizedDescription());
    // Without scenery AddPoster falls back to a plain prize view, and a cast of one is drawn alone
    // in the middle. It ends at 190, just above the description.
    AddPoster(panel, {24, 82, 332, 108}, {.scenery = {}, .cast = {challenge.Leader()}, .icons = {}});
    panel.Show();
  });
  mode.StartGameInitiated.Add(Bind(popUp, &PopUp::Leave));
}
