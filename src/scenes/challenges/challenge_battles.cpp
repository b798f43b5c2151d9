#include "engine/tables/table.h"
#include "modes/challenges/bosses/custom_wave_factory.h"
#include "modes/challenges/challenge_end.h"
#include "modes/challenges/challenge_field_effect_ui.h"
#include "modes/challenges/draft/draft_challenge.h"
#include "modes/challenges/draft/draft_challenge_ui.h"
#include "modes/challenges/draft/draft_rules.h"
#include "modes/field_effects/field_effect_controller.h"
#include "modes/hud/auto_ui.h"
#include "scenes/battle/battle_scene.h"
#include "scenes/challenges/challenge_screens.h"
#include "scenes/scene_builders.h"

namespace {

template <class Mode>
Mode& BuildChallenge(Node& root, const TableRow& row) {
  const BattleScene<Mode> scene = BuildBattle<Mode>(root, ReadBattleFields(row));
  Mode& mode = scene.mode;
  mode.lossByLeaving = [&mode, whenFree = mode.lossByLeaving] {
    const SO_CustomWaveData* challenge = mode.CurrentChallenge();
    return challenge && challenge->cost > 0 ? "Challenges/leave_question" : whenFree();
  };
  scene.taps.slingshot.Hide();  // Until the challenge has its say, which a draft does only after the picks.
  mode.Prepared.Add([&mode, &slingshot = scene.taps.slingshot](const SO_CustomWaveData& challenge) {
    slingshot.SetShown(!challenge.lockTap);
    if (challenge.lockTap) mode.autoUI->Lock(AutoUI::AutoType::Tap);
  });
  mode.challengeFE = root.AddChild("field effects").Add<FieldEffectController>();
  mode.challengeFieldEffectUI = challenges::BuildFieldEffectPanel(root);
  mode.challengeEnd = challenges::BuildEndDialogs(root, mode);
  challenges::BuildIntro(root, mode);
  return mode;
}

}  // namespace

void BuildBossChallenge(Node& root) {
  const Table table = ReadAsOneRow("modes/challenges.json");
  const TableRow row = table[0].Row("boss");
  auto& mode = BuildChallenge<BossChallenge>(root, row);
  mode.debugWaveData = CustomWaveFactory::Instance().Find(row.Enum<ChallengeId>("debugChallenge"));
}

void BuildDraftChallenge(Node& root) {
  const Table table = ReadAsOneRow("modes/challenges.json");
  auto& mode = BuildChallenge<DraftChallenge>(root, table[0].Row("draft"));
  mode.draftChallengeUI = challenges::BuildDraftTable(root);
  if (const auto& challenge = DraftRules::Instance().challenge) mode.debugWaveData = &*challenge;
}
