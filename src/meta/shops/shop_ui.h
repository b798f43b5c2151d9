#pragma once

#include <deque>
#include <vector>

#include "core/ui/ui_panel.h"
#include "records/ids/card_kinds.h"

class DailyFreeChest;
class GainCardPackPopupV2;
class ScrollView;
class ShopItem;
class ShopItemRewardGem;
class ShopItemWatchAds;
struct CardPack;

// The shop's page. It hands out what its items sell, also before it has ever been opened. All that a purchase gives is
// the player's in the frame in which he pays; what follows is show.
class ShopUI : public UIPanel {
 public:
  explicit ShopUI(GainCardPackPopupV2& popup);

  void AddItem(ShopItem& item);  // In the order of the page.
  void LimitPerDay(ShopItemWatchAds& item);
  void InitShopItem(ShopItem& item);
  ShopItem& GetShopItem(int id) const;

  void AcquiredCardPack(const CardPack& packReward);
  void AcquiredGem(const ShopItemRewardGem& gem);
  bool IsOpeningPack() const;

  // For lessons.
  void AddOverrideDrawId(CardId id) { overrideDrawId.push_back(id); }  // The next packs begin with these.
  void SetScrollable(bool active);

  static inline Event<> CardPackPurchased;  // The free one too.

  const Ref<GainCardPackPopupV2> gainCardPackPopup;
  Ref<ScrollView> contentScroll;
  Ref<DailyFreeChest> dailyFreeChest;

 private:
  std::vector<CardId> DrawCards(const CardPack& pack);
  void OnUIDrawFullDone();
  void OnDailyBoundPurchaseDone();
  void ShowDailyBound();

  std::vector<Ref<ShopItem>> defaultItems;
  Ref<ShopItemWatchAds> dailyBoundShopItemGem;
  std::deque<CardId> overrideDrawId;
  CardRarity currentCompensateRarity = CardRarity::Undefined;
};
