#pragma once

class SetCardDropRates;
class ShopUI;

enum class ShopWidth { Wide, Narrow };  // One offer a line, or two.

// Fills the shop's scroll view with all that it sells.
void AddOfferRows(ShopUI& shop, SetCardDropRates& odds, ShopWidth width);
