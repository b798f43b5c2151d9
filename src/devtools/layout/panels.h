#pragma once

namespace devtools {

class Desk;

// Each puts the controls of one panel on the desk, and binds them to what it finds in the scene below.

// Over the endless run.
void AddTapPanel(Desk& desk);
void AddEndlessPanel(Desk& desk);
void AddEnemyPanel(Desk& desk);
void AddPlayerPanel(Desk& desk);
void AddCameraPanel(Desk& desk);
void AddArtifactPanel(Desk& desk);

void AddTitlePanel(Desk& desk);
void AddDeckPanel(Desk& desk);  // Over the hub.

// These need nothing of their scene.
void AddWordsPanel(Desk& desk);
void AddPointerPanel(Desk& desk);
void AddNotePanel(Desk& desk);
void AddPreferencesPanel(Desk& desk);
void AddTextsPanel(Desk& desk);
void AddCloudPanel(Desk& desk);
void AddSignInPanel(Desk& desk);
void AddAdsPanel(Desk& desk);
void AddAnalyticsPanel(Desk& desk);

}  // namespace devtools
