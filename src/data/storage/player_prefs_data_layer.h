#pragma once

struct PlayerRuntimeData;

// The player's record in the preferences: every part under keys of its own, signed.
namespace PlayerPrefsDataLayer {

bool PlayerExist();
bool AnyPartExists();  // Also of a record that has lost the key by which PlayerExist knows it.
// What is broken or missing starts afresh; then it is said once, and a copy of the old file kept.
PlayerRuntimeData LoadPlayerData();

void SaveAll(const PlayerRuntimeData& data);
// Writes one part of the record: Save(data, &data.idea).
void Save(const PlayerRuntimeData& data, const void* part);

}  // namespace PlayerPrefsDataLayer
