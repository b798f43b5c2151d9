/*
 * Loads the chapters from their table and keeps the player's way through them. One number is
 * stored for each chapter, the fights won from its start, and which fights and chapters are open
 * is worked out from it. `RecordWin` raises that number and saves it. `WhatComesNext` reads it
 * afterwards, so it must be called after `RecordWin` for the same win.
 */
#include "modes/challenges/heroes/heroes_chapters.h"

#include <algorithm>
#include <set>

#include "core/texts/text_names.h"
#include "core/texts/text_sections.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "engine/base/format.h"
#include "engine/tables/table.h"

namespace {

// With a record for every chapter, also for one that was never opened.
std::vector<HeroesChallengeChapterRunData>& Runs() {
  auto& runs = Player().Data().heroesChallengeData;
  // Grows and never shrinks: records beyond the end of a shorter table are kept.
  runs.resize(std::max(runs.size(), HeroesChapters::All().size()));
  return runs;
}

// `taken` is shared by all chapters, so an id can stand in one of them at most. `ChapterOf` relies
// on that.
std::vector<SO_CustomWaveData> ReadChallenges(const TableRow& chapter, std::set<ChallengeId>& taken) {
  std::vector<SO_CustomWaveData> challenges;
  for (const TableRow& row : chapter.Rows("challenges")) {
    std::optional<SO_CustomWaveData> challenge = ReadRewardedChallenge(row);
    if (!challenge) continue;
    // A refused row must not claim its id. Therefore the cost and the number of fights are tested
    // before `insert`, and a later row may still use the id.
    if (challenge->cost != 0) {
      row.Complain("cost", "must be 0: the heroes take no tickets");
    } else if (challenges.size() == HeroesChapters::MostChallenges || !taken.insert(challenge->id).second) {
      row.Complain(row.Name(), "stands in two rows, or is one more than the screen holds");
    } else {
      challenges.push_back(std::move(*challenge));
    }
  }
  return challenges;
}

}  // namespace

const std::vector<HeroesChallengeChapterData>& HeroesChapters::All() {
  // Read at the first call and kept until the program ends, so pointers to its challenges, such as
  // the screen hands to the battle, stay valid.
  static const std::vector<HeroesChallengeChapterData> chapters = Read(ReadTable("challenges/heroes.json", "chapter"));
  return chapters;
}

std::vector<HeroesChallengeChapterData> HeroesChapters::Read(const Table& table) {
  std::vector<HeroesChallengeChapterData> chapters;
  std::set<ChallengeId> taken;
  for (const TableRow& row : table) {
    HeroesChallengeChapterData chapter{WxLocalization::FactionName + row.Name(),
                                       ChallengePoster::Read(row.Row("poster")), ReadChallenges(row, taken)};
    TextNames().Check(row, "chapter", chapter.chapterName);
    // Checked before the limit, so a chapter without playable fights does not use up a place.
    if (chapter.challenges.empty()) {
      row.Complain("challenges", "has none that can be played");
    } else if (chapters.size() == MostChapters) {
      row.Complain("chapter", "is one more than the screen holds");
    } else {
      chapters.push_back(std::move(chapter));
    }
  }
  return chapters;
}

// A negative stored number counts as no wins; a chapter without a record throws.
int HeroesChapters::RunIndex(size_t chapter) { return std::max(0, Runs().at(chapter).index); }

size_t HeroesChapters::OpenChapterCount() {
  // Counting stops at the first unfinished chapter, whatever was won after it. With 6 chapters and
  // the first 2 finished, 3 are open; with all 6 finished, `min` keeps it at 6.
  size_t finished = 0;
  while (finished < All().size() && RunIndex(finished) >= std::ssize(All()[finished].challenges)) ++finished;
  return std::min(finished + 1, All().size());
}

std::optional<size_t> HeroesChapters::ChapterOf(ChallengeId id) {
  const auto holdsIt = [id](const HeroesChallengeChapterData& chapter) {
    return std::ranges::count(chapter.challenges, id, &SO_CustomWaveData::id) > 0;
  };
  const auto chapter = std::ranges::find_if(All(), holdsIt);
  return chapter == All().end() ? std::nullopt : std::optional<size_t>(chapter - All().begin());
}

void HeroesChapters::RecordWin(ChallengeId id) {
  const std::optional<size_t> chapter = ChapterOf(id);
  if (!chapter) return;
  const std::vector<SO_CustomWaveData>& fights = All()[*chapter].challenges;
  const auto won = std::ranges::find(fights, id, &SO_CustomWaveData::id) - fights.begin();
  // Winning an old fight again must not set the player back: at 5 wins, fight 1 leaves 5, while
  // fight 5 makes it 6.
  Runs()[*chapter].index = std::max(RunIndex(*chapter), static_cast<int>(won) + 1);
  Player().Save(Runs());
}

std::string HeroesChapters::WhatComesNext(ChallengeId won) {
  using WxLocalization::GetValue;
  const std::optional<size_t> chapter = ChapterOf(won);
  if (!chapter) return "";
  const std::vector<SO_CustomWaveData>& fights = All()[*chapter].challenges;
  // Taken from the progress and not from the fight just won, so replaying an early fight still
  // names the one that is really next.
  const auto next = static_cast<size_t>(RunIndex(*chapter));
  if (next < fights.size()) return Format(GetValue("Challenges/next_fight"), fights[next].GetLocalizedTitle());
  // Must come before the last line, which reads the chapter after this one.
  if (*chapter + 1 == All().size()) return GetValue("Challenges/last_chapter_won");
  return Format(GetValue("Challenges/chapter_won"), GetValue(All()[*chapter + 1].chapterName));
}
