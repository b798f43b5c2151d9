#include "board/plates/game_tag.h"

int GameTag::AddTag(GameTagId tag) {
  const int id = iterId.GetId();
  entries[id] = tag;
  ++counts[static_cast<size_t>(tag)];
  return id;
}

void GameTag::RemoveTag(int id) {
  const auto entry = entries.find(id);
  if (entry == entries.end()) return;
  --counts[static_cast<size_t>(entry->second)];
  entries.erase(entry);
  iterId.RemoveId(id);
}
