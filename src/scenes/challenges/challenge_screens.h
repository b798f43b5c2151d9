#pragma once

#include "engine/base/callback.h"
#include "engine/draw/painter.h"
#include "engine/scene/node.h"
#include "scenes/shell/backdrop.h"

class BossChallenge;
class BossChallengeUI;
class ChallengeEnd;
class ChallengeFieldEffectUI;
class ChallengeSelection;
class DraftChallengeUI;
class HeroesChallengeUI;
class Label;
struct ChallengePoster;
struct SO_CustomWaveData;
namespace hub {
struct Doorway;
}

// The screens of the boss, hero and draft challenges, each in the file of its name.
namespace challenges {

// --- In the hub. A tab is as large as the canvas.
Callback<> BuildPage(const hub::Doorway& doorway);
void BuildBossesTab(Node& tab, BossChallengeUI& ui);
HeroesChallengeUI& BuildHeroesTab(Node& tab, BossChallengeUI& page);
void BuildDraftTab(Node& tab);
ChallengeSelection& BuildFightCard(Node& parent);

// --- In the fight
void BuildIntro(Node& root, BossChallenge& mode);
ChallengeFieldEffectUI& BuildFieldEffectPanel(Node& root);
ChallengeEnd& BuildEndDialogs(Node& root, BossChallenge& mode);
DraftChallengeUI& BuildDraftTable(Node& root);

// --- What several of them show, in shared_parts.cpp
void AddPoster(Node& parent, const Rect& box, const ChallengePoster& poster);
Figure& AddActor(Node& parent, parts::StandingFields fields);  // Giants and tall hats shrink to fit.
Node::Builder FieldEffectMedal(float size);
struct FirstWin {
  Node& line;
  Label& gems;
};
FirstWin AddFirstWin(Node& parent, Vec2 at, float width);
Label& AddHeading(Node& tab, Callback<> onBack);

}  // namespace challenges
