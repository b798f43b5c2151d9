#include "cards/views/card_info_ui.h"

#include "cards/catalogue/card_factory.h"
#include "cards/catalogue/card_texts.h"
#include "core/constants/game_constants.h"
#include "core/constants/rarity_icons.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"

void CardInfoUI::InitWithId(CardId cardId) {
  if (txtCharName) txtCharName->SetText(CardTexts::GetTranslatedName(cardId));
  txtLevel->SetText(CardTexts::GetLevelText(Player().GetCardLevel(cardId)));
  const CardRarity rarity = CardFactory::Instance().GetRarity(cardId);
  txtRarity->SetText(WxLocalization::GetValue(GameConstants::GetRarityTerm(rarity)));
  txtRarity->node.Parent()->Get<Image>()->SetPicture(std::string(GameConstants::GetRarityIcon(rarity)));
}
