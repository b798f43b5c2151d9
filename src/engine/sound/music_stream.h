#pragma once

#include <filesystem>

// Plays a music file on a channel of the mixer, over and over without a gap, until the channel is halted. It begins so
// many seconds after its first bar, also beyond its end. False when the file cannot be read.
bool StreamMusic(const std::filesystem::path& file, int channel, double from);
