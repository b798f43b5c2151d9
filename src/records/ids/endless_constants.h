#pragma once

// The endless run counts its waves from 0, without end; five of them are a stage.
namespace EndlessConstants {

constexpr int wavePerStage = 5;

// Where the run in progress is kept.
constexpr const char* PPKeyEndlessGameData = "endless_game";
constexpr const char* PPKeyEndlessPlayerData = "endless_player";

// From this stage on, a boss gives a second ticket, and one more for every so many stages.
constexpr int ticketMilestoneIncreaseMin = 1000;
constexpr int ticketMilestoneRequireForIncrease = 500;

// Stages completed before a wave.
constexpr int StageIndex(int index) { return index / wavePerStage; }
// The first wave of a stage, both counted from 0.
constexpr int GetIndexByStage(int stage) { return stage * wavePerStage; }

}  // namespace EndlessConstants
