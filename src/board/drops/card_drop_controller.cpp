#include "board/drops/card_drop_controller.h"

#include <algorithm>
#include <stdexcept>

#include "board/drops/card_drop_item.h"

CardDropController::CardDropController(Node& poolParent, std::vector<CardDropData> rows) : dropData(std::move(rows)) {
  poolers.Init(poolParent, [this](int type) { return RowOf(static_cast<DropType>(type)).prefab; });
}

CardDropItem& CardDropController::DoDrop(Vec2 originPos, DropType type, const InitCallback& initCallback) {
  const Ref<Node>& collector = RowOf(type).collector;
  ++dropCount;
  CardDropItem& item = *poolers.GetDuvaObject(ToInt(type))->node.Get<CardDropItem>();
  item.OnReachDestination.Add(Bind(*this, &CardDropController::OnDropReached));
  item.InitItem(originPos, collector ? collector->WorldPosition() : Vec2{});
  initCallback(item);
  return item;
}

void CardDropController::DoDropAndMove(Vec2 originPos, DropType type, const InitCallback& initCallback) {
  DoDrop(originPos, type, initCallback).DropAndMove();
}

void CardDropController::NotifyOnPickupDone(Callback<> onDone) {
  if (NoDropsLeft()) return onDone();
  AllDropPicked.Add(std::move(onDone));
}

const CardDropController::CardDropData& CardDropController::RowOf(DropType type) const {
  const auto row = std::ranges::find(dropData, type, &CardDropData::type);
  if (row == dropData.end()) throw std::logic_error("This battle has no drop of type " + ToName(type));
  return *row;
}

void CardDropController::OnDropReached() {
  if (--dropCount == 0) std::exchange(AllDropPicked, {}).Raise();
}
