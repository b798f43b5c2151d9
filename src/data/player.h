#pragma once

#include "data/player_data_controller.h"

// The one player of a running game.
inline PlayerDataController& Player() { return *PlayerDataController::Instance(); }
