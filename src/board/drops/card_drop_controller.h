#pragma once

#include <vector>

#include "core/util/object_pool.h"
#include "engine/base/event.h"
#include "records/ids/reward_ids.h"

class CardDropItem;

// Lets what a battle yields pop up where it was won and fly off. Only a show: who drops something also grants it.
class CardDropController : public Component {
 public:
  struct CardDropData {
    DropType type;
    Ref<Node> collector;  // Where it flies to.
    Node::Builder prefab;
  };
  using InitCallback = Callback<CardDropItem&>;

  // A row for every DropType.
  CardDropController(Node& poolParent, std::vector<CardDropData> rows);

  // Places are on the canvas. All but gems move by themselves.
  CardDropItem& DoDrop(Vec2 originPos, DropType type, const InitCallback& initCallback = {});
  void DoDropAndMove(Vec2 originPos, DropType type, const InitCallback& initCallback = {});

  // Runs once: now, or as soon as the last drop has arrived.
  void NotifyOnPickupDone(Callback<> onDone);
  bool NoDropsLeft() const { return dropCount == 0; }

  Event<> AllDropPicked;  // Empty again after each time.

 private:
  const CardDropData& RowOf(DropType type) const;
  void OnDropReached();

  std::vector<CardDropData> dropData;
  ObjectPoolDictionary poolers;
  int dropCount = 0;
};
