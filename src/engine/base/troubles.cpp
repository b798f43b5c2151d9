#include "engine/base/troubles.h"

#include <algorithm>
#include <mutex>
#include <vector>

namespace {

std::mutex troublesMutex;  // Loading threads read tables, too.
std::vector<Trouble> waiting;

}  // namespace

void troubles::Add(Trouble trouble) {
  const std::lock_guard lock(troublesMutex);
  if (std::ranges::count(waiting, trouble.kind, &Trouble::kind) == 0) waiting.push_back(std::move(trouble));
}

std::optional<Trouble> troubles::TakeNext() {
  const std::lock_guard lock(troublesMutex);
  if (waiting.empty()) return std::nullopt;
  Trouble next = std::move(waiting.front());
  waiting.erase(waiting.begin());
  return next;
}

void troubles::Forget() {
  const std::lock_guard lock(troublesMutex);
  waiting.clear();
}
