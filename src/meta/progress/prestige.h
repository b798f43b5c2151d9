#pragma once

#include <optional>

class EndlessGameplay;

// Ends the run for ideas and returns how many; nothing when it has been paid before. What is saved of the run goes in
// the same moment as the ideas come: no end of the program can part them.
[[nodiscard]] std::optional<int> PayPrestige(EndlessGameplay& run);
