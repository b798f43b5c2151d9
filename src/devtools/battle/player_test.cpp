/*
 * Lets a developer play the player's side: restore a run, draw and deploy cards, switch the
 * automatic helpers, and open gift popups with fixed contents. PushBoardToHand rebuilds the hand
 * before it touches the run, and DamageThis logs the record in the form of an upload, with some
 * parts added.
 */
#include "devtools/battle/player_test.h"

#include <nlohmann/json.hpp>

#include "board/sides/auto_play.h"
#include "board/sides/hand_controller.h"
#include "cards/rewards/gift_popup.h"
#include "core/util/rngsus.h"
#include "data/cloud/cloud_record.h"
#include "data/cloud/firebase_packet.h"
#include "data/player.h"
#include "engine/base/log.h"
#include "modes/endless/endless_gameplay.h"
#include "records/ids/card_ids.h"

namespace devtools {

void PlayerTest::PushBoardToHand() {
  hand->ResolveBoardData(boardData);
  endless->SetHandLevel(endlessData.level, true);
  endless->SetBrainsShare(endlessData.expPercent);
  // A second start would send a second wave into the one in play.
  if (endless->IsStarted()) {
    // The saved index is reached either way; only the road differs, by whether a run is already
    // going.
    endless->MoveToIndex(endlessData.index);
  } else {
    endless->StartGameAtIndex(endlessData.index);
  }
}

// What an upload holds, and what it leaves at home.
void PlayerTest::DamageThis() {
  const PlayerRuntimeData& data = Player().Data();
  CloudValue record = cloud::Parse(ToFunctionData(data, {}));
  record.erase("playerid");
  // From here on come the parts that are added to the upload's own.
  record["endlessDeckId"] = data.endlessDeckId;
  record["arenaOffenseBoard"] = FirebasePacket::ConvertDeck(data.arenaOffenseBoard);
  record["petDataList"] = FirebasePacket::Convert(data.petDataList);
  // With blanks, at which the log on the screen can break the line.
  std::string text = record.dump(0, ' ', false, CloudValue::error_handler_t::replace);
  // An indent of 0 puts each entry on a line of its own. Line breaks inside strings are escaped in
  // JSON, so only those between entries turn into blanks. The replace handler keeps dump from
  // throwing on invalid UTF-8.
  std::ranges::replace(text, '\n', ' ');
  LogInfo(text);
}

void PlayerTest::DrawFromDeck() { hand->DrawCardFromDeck(true); }

void PlayerTest::DeployRandomly() { hand->DeployCardRandomly(CardType::Undefined, DeployType::Both); }

void PlayerTest::ToggleAutoDeploy() { autoDeployer->ToggleAutoDeployAll(); }

void PlayerTest::ToggleAutoDraw() {
  // SetAutoDraw wants the state and not a change, so the state is kept here; the first call
  // switches it on.
  autoDraw = !autoDraw;
  autoDrawer->SetAutoDraw(autoDraw);
}

void PlayerTest::TestRNGsus() { LogInfo(Format("{0}", RNGsus::GetRandomFromHundred())); }

void PlayerTest::TestGiftArtifact() {
  GiftPopup::Instance()->DoArtifact(ArtifactId::AddSkorDamageAtBackline, 42, "Artifact");
}

void PlayerTest::TestGiftCard() { GiftPopup::Instance()->DoCard(CardId::EggyShap, 422, "Card"); }

void PlayerTest::TestGiftGem() { GiftPopup::Instance()->DoGem(4220, "Gem"); }

void PlayerTest::TestGiftIdea() { GiftPopup::Instance()->DoIdea(422, "Idea"); }

}  // namespace devtools
