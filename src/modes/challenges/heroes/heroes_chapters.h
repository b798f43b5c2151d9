#pragma once

#include "modes/challenges/challenge_poster.h"
#include "modes/challenges/custom_wave_data.h"

class Table;

struct HeroesChallengeChapterData {
  std::string chapterName;  // The key of its text.
  ChallengePoster poster;
  std::vector<SO_CustomWaveData> challenges;
};

// The heroes' way: chapters of free fights, each opened by a win of the one before.
namespace HeroesChapters {

inline constexpr size_t MostChapters = 6, MostChallenges = 7;  // That the screens hold.

const std::vector<HeroesChallengeChapterData>& All();
std::vector<HeroesChallengeChapterData> Read(const Table& table);  // What cannot be played is named and left out.

int RunIndex(size_t chapter);  // Its fights that the player has won, so also the last one that is open.
size_t OpenChapterCount();
std::optional<size_t> ChapterOf(ChallengeId id);  // None for other challenges, for which the next two do nothing.
void RecordWin(ChallengeId id);
std::string WhatComesNext(ChallengeId won);  // "Next: Gone Fishing".

}  // namespace HeroesChapters
