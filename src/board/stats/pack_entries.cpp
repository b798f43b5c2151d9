#include "board/stats/pack_entries.h"

#include <utility>

void PackEntries::Join(Component& owner, BonusPack& pack) { entries.push_back({owner, &pack, pack.AddBonus(bonus)}); }

void PackEntries::Refresh() {
  for (const Entry& entry : entries) {
    if (entry.owner) entry.pack->ModifyBonus(entry.id, bonus);
  }
}

void PackEntries::Leave() {
  for (const Entry& entry : std::exchange(entries, {})) {
    if (entry.owner) entry.pack->RemoveBonus(entry.id);
  }
}
