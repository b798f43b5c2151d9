#pragma once

#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <functional>
#include <optional>

// Runs `write` in a process of its own, which sends an int down the pipe after each save and never returns. It is
// killed a moment after so many saves. The answer is the last int that it sent; none if it ended before its time.
inline std::optional<int> KillWhileWriting(const std::function<void(int pipe)>& write, int saves, int microseconds) {
  int ends[2];
  if (pipe(ends) != 0) return std::nullopt;
  const pid_t writer = fork();
  if (writer == 0) write(ends[1]);
  close(ends[1]);

  int last = 0;
  const auto hear = [&] { return read(ends[0], &last, sizeof last) > 0; };
  while (saves > 0 && hear()) --saves;
  usleep(static_cast<useconds_t>(microseconds));
  if (writer > 0) {
    kill(writer, SIGKILL);
    waitpid(writer, nullptr, 0);
  }
  while (hear()) continue;
  close(ends[0]);
  return saves == 0 ? std::optional(last) : std::nullopt;
}
