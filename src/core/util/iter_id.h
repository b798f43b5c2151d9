#pragma once

#include <set>

// Hands out the smallest free id, from 0 on. Freed ids are used again.
class IterId {
 public:
  int GetId();
  void RemoveId(int id) { ids.erase(id); }
  void Clear() { ids.clear(); }
  bool IsEmpty() const { return ids.empty(); }

 private:
  std::set<int> ids;
};

// Ids of requests. An answer counts only while its id is live; after ClearSet all that are still on their way are
// stale, and no later request takes their ids.
class IterIdInstanceSet {
 public:
  int GetId();
  bool ExistInSet(int id) const { return live.contains(id); }
  void RemoveId(int id);
  void ClearSet() { live.clear(); }

 private:
  IterId loadInstances;
  std::set<int> live;
};
