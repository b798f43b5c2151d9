#pragma once

// Artifacts and research change their levels in the record's own maps. From now on those are saved at every change.
void SaveUpgradeLevelsWhenModified();
