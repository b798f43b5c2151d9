#include "endless_cards/screen/poker_cards_card_select.h"

#include "core/animated/motion.h"
#include "core/texts/wx_localization.h"
#include "endless_cards/poker_cards_data.h"
#include "engine/base/format.h"
#include "engine/scene/node.h"
#include "looks/ink.h"

namespace {

constexpr Colour RedRank{0xD8383A}, BlackRank = tint::Ink;
constexpr Colour GreyFlower{0x6B4F86, 190};
constexpr float GreyAlpha = 0.42f;

void Write(const Ref<Label>& label, const std::string& text) {
  if (label) label->SetText(text);
}

void SetShown(const Ref<Node>& part, bool isShown) {
  if (part) part->SetShown(isShown);
}

}  // namespace

void PokerCardsCardSelect::Init(int position) {
  index = position;
  if (txtNumber) originTextColor = txtNumber->style.colour;
}

void PokerCardsCardSelect::Set(const PokerCardsData& card) {
  id = card.id;
  if (imgBG) {
    imgBG->SetPicture(card.FrameSprite());
    imgBG->keepsShape = PokerCardsConstant::IsArcanum(id);
  }
  if (imgFlower) imgFlower->SetPicture(card.FlowerSprite());
  Write(txtFullName, card.Name());
  Write(txtNumber, card.number);
  Write(txtNumberUpsideDown, card.number);
  if (txtDesc) txtDesc->SetText(card.Description());
  const bool isRed = card.flower == PokerCardsFlowerType::Diamond || card.flower == PokerCardsFlowerType::Heart;
  SetNumberColor(isRed ? RedRank : BlackRank);
  SetEmptyState(false);
}

void PokerCardsCardSelect::Clear(const std::string& name) {
  id = PokerCardsId::Undefined;
  Write(txtFullName, name);
  SetEmptyState(true);
}

void PokerCardsCardSelect::SetEmptyState(bool isEmpty) {
  if (imgBG) imgBG->node.SetShown(!isEmpty);
  SetShown(refEmpty, isEmpty);
}

void PokerCardsCardSelect::SetOwnedCount(int count) {
  SetShown(refOwnedCount, count >= 0);
  if (count >= 0) Write(txtOwnedCount, Format(WxLocalization::GetValue("RunCards/owned"), count));
}

void PokerCardsCardSelect::SetMat(Material material) {
  const bool isGrey = material == Material::Grayscale;
  for (const Ref<Image>& image : {imgBG, imgFlower}) {
    if (image) image->look.isGrey = isGrey;
  }
  if (imgBG) imgBG->look.tint = tint::White.WithAlpha(isGrey ? GreyAlpha : 1);
  if (imgFlower) imgFlower->look.tint = isGrey ? GreyFlower : tint::White;
}

void PokerCardsCardSelect::SetNumberColor(Colour colour) {
  for (const Ref<Label>& label : {txtNumber, txtNumberUpsideDown}) {
    if (label) label->style.colour = colour;
  }
}

void PokerCardsCardSelect::SetChosen(bool isChosen) { SetShown(refChosen, isChosen); }

void PokerCardsCardSelect::SetBeckoning(bool isBeckoning) {
  if (beckon) beckon->SetOn(isBeckoning);
}
