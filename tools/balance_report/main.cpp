// Tells how a run of the endless battle goes, minute by minute: balance_report [MINUTES [SEED]]
#include <cstdio>
#include <cstdlib>

#include "balance_report/scripted_player.h"
#include "modes/endless_gameplay.h"

int main(int argc, char** argv) {
  const int minutes = argc > 1 ? std::atoi(argv[1]) : 60;
  const uint64_t seed = argc > 2 ? std::strtoull(argv[2], nullptr, 10) : 1;
  ScriptedPlayer player(seed, {});
  std::puts("minute   wave  stage  level        brains  deaths  bosses lost");
  for (int minute = 1; minute <= minutes; ++minute) {
    player.Play(60);
    const EndlessGameplay& mode = player.Mode();
    std::printf("%6d %6d %6d %6d %13s %7d %12d\n", minute, mode.Index(), mode.StageId(), mode.CurrentShareLevel(),
                mode.CurrentBrains().ToString().c_str(), player.deaths, player.bossTimeouts);
  }
}
