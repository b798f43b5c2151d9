/*
 * Keeps a queue of troubles, at most one of each kind: a newcomer is dropped while its kind waits,
 * and the oldest leaves first.
 */
#include "engine/base/troubles.h"

#include <algorithm>
#include <vector>

namespace {

std::vector<Trouble> waiting;

}  // namespace

void troubles::Add(Trouble trouble) {
  if (std::ranges::count(waiting, trouble.kind, &Trouble::kind) == 0) waiting.push_back(std::move(trouble));
}

std::optional<Trouble> troubles::TakeNext() {
  if (waiting.empty()) return std::nullopt;
  Trouble next = std::move(waiting.front());
  waiting.erase(waiting.begin());
  return next;
}

void troubles::Forget() { waiting.clear(); }
