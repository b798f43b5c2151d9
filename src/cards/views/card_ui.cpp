#include "cards/views/card_ui.h"

#include "cards/catalogue/card_factory.h"
#include "core/texts/text_sections.h"
#include "core/texts/wx_localization.h"
#include "looks/ink.h"

CardUI::CardUI() { WxLocalization::LanguageChanged().Add(Bind(*this, &CardUI::ShowName)); }

void CardUI::InitWithId(CardId id) {
  const CardFactory& cards = CardFactory::Instance();
  const CardInfo* info = cards.GetInfo(id);
  if (!info) return ClearThis();
  InitVisual(cards.GetCardVisualData(id));
  InitInfo(*info);
}

void CardUI::InitVisual(const CardVisualInit& initData) {
  cardSprite->SetPicture(initData.cardForm);
  frame->SetPicture(initData.frame);
  role->SetPicture(initData.role);
  rarityFrame->SetPicture(initData.rarityFrame);
  ribbon->SetPicture(initData.ribbon);
  nameText->style = initData.isFriend ? friendNameStyle : neutralNameStyle;
  SetTint(tint::White);
}

void CardUI::InitInfo(const CardInfo& info) {
  nameKey = WxLocalization::CharName + info.lkCharName;
  ShowName();
}

void CardUI::ClearThis() {
  SetTint(Colour(0xFFFFFF, 0));
  nameKey.clear();
  ShowName();
}

void CardUI::SetGrey(bool isGrey) {
  for (const Ref<Image>& image : {rarityFrame, frame, ribbon, role}) image->look.isGrey = isGrey;
  cardSprite->look.isGrey = isGrey;
}

void CardUI::SetTint(Colour colour) {
  for (const Ref<Image>& image : {rarityFrame, frame, ribbon, role}) image->look.tint = colour;
  cardSprite->look.tint = colour;
}

void CardUI::ShowName() { nameText->SetText(nameKey.empty() ? std::string() : WxLocalization::GetValue(nameKey)); }
