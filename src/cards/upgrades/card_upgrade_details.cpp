#include "cards/upgrades/card_upgrade_details.h"

#include <sstream>

#include "cards/catalogue/card_factory.h"
#include "cards/catalogue/card_texts.h"
#include "cards/upgrades/card_upgrade_ui.h"
#include "core/constants/game_constant_data.h"
#include "core/constants/game_constants.h"
#include "core/texts/counted_text.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "engine/base/format.h"

namespace {

constexpr float StepsWidth = 340;

// In lines that all stand a little to the right.
std::string Indent(const std::string& text, const TextStyle& style) {
  const std::string margin = "    ";
  std::string result, line = margin;
  std::istringstream words(text);
  for (std::string word; words >> word;) {
    const std::string longer = line == margin ? line + word : line + " " + word;
    if (line == margin || Painter::MeasureText(longer, style).x <= StepsWidth) {
      line = longer;
    } else {
      result += line + "\n";
      line = margin + word;
    }
  }
  return result + line;
}

std::string StackHealAt(int level) {
  return WxLocalization::GetValue("Generic/g_when_stacked") + ": " +
         GameConstantData::GetNeutralStackHealDescription(level);
}

std::string OwnedOfNeeded(int owned, int needed) {
  const std::string count = std::to_string(owned);
  return Format("{0} / {1}", owned >= needed ? GameConstants::GreenThis(count) : GameConstants::RedThis(count), needed);
}

// "You need 2 more copies and 40 more books."
std::string WhatIsMissing(const CardUpgrading::Price& price) {
  if (price.isAtLastLevel) return WxLocalization::GetValue("Generic/g_fully_upgraded");
  const std::string copies = CountedText("Generic/g_more_copies", price.copies - price.copiesOwned);
  const std::string books = CountedText("Generic/g_more_books", price.books - price.booksOwned);
  const std::string need = !price.HasCopies() && !price.HasBooks()
                               ? Format(WxLocalization::GetValue("Generic/g_need_both"), copies, books)
                               : Format(WxLocalization::GetValue("Generic/g_need"), price.HasCopies() ? books : copies);
  return need + "\n" + WxLocalization::GetValue("Generic/g_upgrade_sources");
}

}  // namespace

CardUpgradeDetails::CardUpgradeDetails(CardUpgradeUI& page, DescribeStep describe)
    : ui(page), describeStep(std::move(describe)) {}

void CardUpgradeDetails::Awake() { ui->Changed.Add(Bind(*this, &CardUpgradeDetails::Refresh)); }

void CardUpgradeDetails::Refresh() {
  const CardId id = ui->Shown();
  refUpgradeDetails->SetShown(id != NoCard);
  refHint->SetShown(id == NoCard);
  if (id != NoCard) Init(id);
}

void CardUpgradeDetails::Init(CardId cardId) {
  const CardFactory& cards = CardFactory::Instance();
  imgCardIcon->Show(cardId);
  cardInfoUI->InitWithId(cardId);
  ShowSteps(cardId);
  ShowPrice(CardUpgrading::PriceOf(cardId));
  imgUpgradeCostBook->SetPicture(GameConstants::GetBookIconByRarity(cards.GetRarity(cardId)));
  const int points = CardUpgrading::PointsLeft(cardId);
  txtSkillPointsLeft->SetText(points > 0 ? "+" + std::to_string(points) : "");
}

// Those that the card has reached stand out, and the list begins with the last of them.
void CardUpgradeDetails::ShowSteps(CardId id) {
  const int cardLevel = Player().GetCardLevel(id);
  std::string text;
  size_t latest = 0;
  int stepLevel = 1;
  const auto add = [&](const std::string& description) {
    const bool isReached = cardLevel >= ++stepLevel;
    const std::string header = CardTexts::GetLevelText(stepLevel) + ":\n";
    const std::string line = Indent(description, txtUpgradeDetails->label->style);
    if (isReached) latest = text.size();
    if (!text.empty()) text += "\n";
    text += isReached ? header + GameConstants::YellowThis(line) : GameConstants::GreyThis(header + line);
  };
  for (const CardUpgradeData& step : CardFactory::Instance().GetBaseStats(id)->upgrade.data)
    add(describeStep(id, step));
  const int lastLevel = CardUpgrading::LastLevel(id).value_or(stepLevel);
  while (stepLevel < lastLevel) add(StackHealAt(stepLevel + 1));
  if (text == txtUpgradeDetails->label->Text()) return;  // Stays where the player has scrolled to.
  txtUpgradeDetails->SetText(text);
  txtUpgradeDetails->ShowFrom(latest);
}

void CardUpgradeDetails::ShowPrice(const CardUpgrading::Price& price) {
  const auto count = [&price](int owned, int needed) {
    return price.isAtLastLevel ? std::to_string(owned) : OwnedOfNeeded(owned, needed);
  };
  txtCardCount->SetText(count(price.copiesOwned, price.copies));
  txtUpgradeCost->SetText(count(price.booksOwned, price.books));
  btnUpgrade->SetShown(price.IsAffordable());
  txtMissing->SetText(price.IsAffordable() ? "" : WhatIsMissing(price));
}
