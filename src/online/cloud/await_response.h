#pragma once

#include <future>

#include "engine/scene/routine.h"
#include "online/cloud/firebase_response.h"

// Looks at a call once a frame, the first time at once, and hands its end to the callback on the game's own thread.
// A deferred call is run in the next frame.
Routine CheckFirebaseTaskStatusRoutine(std::future<FirebaseResponse> call, FirebaseResponseCallback callback);
