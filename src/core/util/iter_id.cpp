/*
 * Hands out ids by walking the sorted taken ones up to the first gap: {0, 1, 3} gives 2.
 */
#include "core/util/iter_id.h"

int IterId::GetId() {
  int id = 0;
  for (const int taken : ids) {
    if (taken != id) break;
    ++id;
  }
  ids.insert(id);
  return id;
}

int IterIdInstanceSet::GetId() {
  const int id = loadInstances.GetId();
  live.insert(id);
  return id;
}

void IterIdInstanceSet::RemoveId(int id) {
  loadInstances.RemoveId(id);
  live.erase(id);
}
