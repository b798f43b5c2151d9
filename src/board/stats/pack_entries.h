#pragma once

#include <vector>

#include "board/stats/bonus_pack.h"
#include "engine/scene/component.h"

// The places of one bonus in the packs of a battle. The bonus may outlive the battle: a pack whose owner is gone is
// left alone.
class PackEntries {
 public:
  explicit PackEntries(Bonus& entered) : bonus(entered) {}

  void Join(Component& owner, BonusPack& pack);
  void Refresh();  // The packs take up the value that the bonus has now.
  void Leave();

 private:
  struct Entry {
    Ref<Component> owner;
    BonusPack* pack;
    int id;
  };

  Bonus& bonus;
  std::vector<Entry> entries;
};
