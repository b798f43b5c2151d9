/*
 * Declares the conversions from the stored types to JSON: overloads of Convert chosen by type, and
 * separate names for decks, missions and the defense board.
 */
#pragma once

#include "data/cloud/cloud_value.h"
#include "data/player_runtime_data.h"
#include "records/stored/arena_records.h"

// The parts of the player's record in the shapes that cloud functions take.
namespace FirebasePacket {

CloudValue Convert(const OrderedMap<CardId, int>& copies);
CloudValue Convert(const OrderedMap<ArtifactId, int>& levels);
CloudValue Convert(const OrderedMap<TapChallengeUpgradeType, int>& levels);
CloudValue Convert(const OrderedMap<ChallengeId, ChallengeProgress>& progress);
CloudValue Convert(const OrderedMap<CardPackId, CardPackProgress>& progress);
CloudValue Convert(const OrderedMap<TutorialShownLockId, TutorialShownLock>& locks);
// Unlike the other dictionaries, this gives a map keyed by the card id as text.
CloudValue Convert(const OrderedMap<CardId, CardUpgradePoint>& upgrades);
CloudValue Convert(const OrderedMap<DateTimeAndValueEnum, DateTimeAndValueClass>& stamps);
CloudValue Convert(const std::vector<BattleChestRuntime>& chests);
CloudValue Convert(const std::vector<HeroesChallengeChapterRunData>& chapters);
CloudValue Convert(const std::vector<PetData>& pets);
CloudValue Convert(const CareerStatsData& stats);
CloudValue Convert(const DailyMissionStreakRuntime& streak);
// A map from each bound's key to its fields.
CloudValue Convert(const PlayerBound& bounds);
CloudValue ConvertDeck(const std::vector<Deck>& decks);
// Missions are held by pointer, none of which may be null.
CloudValue ConvertMissionRuntimeList(const MissionList& missions);
CloudValue ConvertDefenseBoard(const std::vector<DefenseBoardInstance>& board);

}  // namespace FirebasePacket

namespace CreateDefaultPlayerPacket {

// Only the id and the name: no other values are sent.
CloudValue FunctionData(const std::string& playerId, const std::string& playerName);

}  // namespace CreateDefaultPlayerPacket
