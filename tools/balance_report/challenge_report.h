#pragma once

#include <cstdint>
#include <string>

struct ChallengeWishes {
  std::string names;  // A part of them, or "all".
  std::string measure = "wins";
  int fights = 20;
};

// A line for each challenge. Throws std::runtime_error for wishes that make no sense.
void ReportChallenges(const ChallengeWishes& wishes, uint64_t seed);
