/*
 * Covers a control with a blocker while the player's best endless index is below the one required,
 * and names the stage that opens it. `Start` subscribes to changes of the record and of the
 * language, and applies the present values at once, since both events tell of later changes only.
 */
#include "modes/endless/block_by_endless.h"

#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "engine/base/format.h"
#include "engine/text/label.h"
#include "records/ids/endless_constants.h"

BlockByEndless::BlockByEndless(int waveIndex, Node& blocker, Label& label)
    : indexBlock(waveIndex), refBlocker(blocker), txtLabel(label) {}

void BlockByEndless::Start() {
  PlayerDataController& player = Player();
  player.RuntimeMaxEndlessIndexChanged.Add(Bind(*this, &BlockByEndless::UpdateState));
  UpdateState(player.Data().maxEndlessIndex);
  WxLocalization::LanguageChanged().Add(Bind(*this, &BlockByEndless::ShowLabel));
  ShowLabel();
}

void BlockByEndless::UpdateState(int bestIndex) {
  // Reaching the index is enough: with 50 required, 49 is blocked and 50 is open. The event below
  // is raised at each update, even if nothing has changed, so listeners must bear repeats.
  const bool isBlocked = bestIndex < indexBlock;
  refBlocker->SetShown(isBlocked);
  (isBlocked ? Blocked : Unblocked).Raise();
}

void BlockByEndless::ShowLabel() {
  txtLabel->SetText(Format("{0}\n{1} {2}", WxLocalization::GetValue("Generic/g_unlockedby"),
                           WxLocalization::GetValue("Generic/g_stage"), EndlessConstants::StageIndex(indexBlock)));
}
