#include "meta/packs/set_card_drop_rates.h"

#include <cstdio>

#include "cards/catalogue/card_data.h"
#include "core/constants/game_constant_data.h"
#include "core/constants/game_constants.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "engine/base/format.h"
#include "engine/text/label.h"
#include "meta/packs/card_pack.h"

namespace {

using GameConstantData::PacksPerLegendary;

std::string Percent(double chance) { return chance > 0 ? Format("{0:0.0}%", chance) : "-"; }

std::string RateLine(CardRarity rarity, double rate) {
  char colour[8];
  std::snprintf(colour, sizeof colour, "%06X", GameConstants::GetRarityColor(rarity).Rgb() & 0xFFFFFF);
  const std::string& name = WxLocalization::GetValue(GameConstants::GetRarityTerm(rarity));
  return Format("<color=#{0}>{1}    1:{2:0.000}</color>\n", std::string(colour), name, rate);
}

std::string RatesText(const CardPackComposerDataPair& rates) {
  const double common = rates.GetRate(CardRarity::Common);
  std::string text = WxLocalization::GetValue("Shop/drop_rates") + "\n";
  for (const CardRarity rarity : SetCardDropRates::Rarities) {
    if (const double rate = rates.GetRate(rarity); rate != 0)
      text += RateLine(rarity, common > 0 ? rate / common : rate);
  }
  return text;
}

std::string LegendaryText(CardPackId id) {
  const CardPackProgress* opened = Player().Data().cardPackProgressDict.Find(id);
  const int left = PacksPerLegendary - (opened ? opened->index : 0) % PacksPerLegendary;
  return Format(WxLocalization::GetValue(left == 1 ? "Shop/legendary_next" : "Shop/legendary_in"), left);
}

}  // namespace

void SetCardDropRates::Show(const CardPack& pack) {
  const bool hasGuarantee = !pack.guaranteedRarity.empty();
  for (size_t i = 0; i < rows.size(); ++i) {
    rows[i].anyCard->SetText(Percent(pack.Chance(Rarities[i])));
    rows[i].guaranteedCard->SetText(Percent(hasGuarantee ? pack.Chance(Rarities[i], pack.guaranteedRarity[0]) : 0));
  }
  txtTitle->SetText(pack.Name());
  txtDropRates->SetText(RatesText(pack.Rates()));
  txtLegendary->SetText(LegendaryText(pack.cardPackId));
  OnOpened();
}
