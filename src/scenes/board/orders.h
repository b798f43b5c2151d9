#pragma once

// What lies above what in a battle. Characters stand between plates and bars: 20 a row, 5 a column.
namespace order {
inline constexpr int World = -100;
inline constexpr int Blankets = -60;
inline constexpr int Plates = -40;
inline constexpr int HealthBars = 250;
inline constexpr int Dealt = 300;     // Cards on their way to a plate.
inline constexpr int StartDog = 340;  // Above the lowest row's bars.
inline constexpr int Texts = 400;     // Older ones sink by up to 40, and still clear the lowest row's bar.
inline constexpr int Cloth = 900;     // Of the table, below the hand.
inline constexpr int Screen = 1000;   // Panels and counters.
inline constexpr int AdDog = 1050;    // It passes the badges, and must be seen and caught there too.
inline constexpr int Brains = 1100;   // They fly to their counter.
inline constexpr int Sheets = 4500;   // Above the hand.
}  // namespace order
