#pragma once

// Gems that are won but have not reached their counter yet. They are stored, so that a power cut does not lose them.
namespace GemsInFlight {

int Count();
void TakeOff(int count);
void Land(int count);  // Into the player's balance.
void LandAll();        // Those that were in the air when the game closed.

}  // namespace GemsInFlight
