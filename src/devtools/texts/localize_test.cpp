#include "devtools/texts/localize_test.h"

#include "board/card/card_maker.h"
#include "cards/catalogue/card_factory.h"
#include "core/texts/text_sections.h"
#include "core/texts/wx_localization.h"
#include "engine/base/log.h"
#include "engine/system/folders.h"
#include "records/stored/date_time.h"

namespace devtools {

namespace {

// "20261226183000"
std::string TimeStamp() {
  std::string stamp = DateTime::Now().ToString();
  std::erase_if(stamp, [](char letter) { return letter < '0' || letter > '9'; });
  return stamp;
}

}  // namespace

void LocalizeTest::Awake() { WxLocalization::LanguageChanged().Add(Bind(*this, &LocalizeTest::UpdateLanguage)); }

void LocalizeTest::Start() {
  for (const CardDataPair& card : CardFactory::Instance().CardDataPairDict()) cards.push_back(card.key);
  UpdateLanguage();
}

void LocalizeTest::UpdateLanguage() {
  txtTarget->SetText(WxLocalization::GetValue("Test/Morning"));
  if (!lkCardName.empty()) txtCardName->SetText(WxLocalization::GetValue(WxLocalization::CharName + lkCardName));
  txtCardSkillDesc->SetText(currentPassive ? currentPassive->GetPassiveDescription() : "No Passive");
}

void LocalizeTest::GoCard(int direction) {
  const int count = static_cast<int>(cards.size());
  currentIndex += direction;
  if (currentIndex >= count) currentIndex = 0;
  if (currentIndex < 0) currentIndex = count - 1;
  currentCardId = cards[currentIndex];
  lkCardName = CardFactory::Instance().GetInfo(currentCardId)->lkCharName;
  currentPassive = CardPassiveConstants::EnumToClass(currentCardId);
  if (currentPassive) CardMaker::InitPlayerPassive(currentCardId, *currentPassive, true);
  UpdateLanguage();
}

void LocalizeTest::GenerateCharSetTest(int index) { Request({index}, Format("{0}_test_{1}", TimeStamp(), index)); }

void LocalizeTest::GenerateCharSetCustom() {
  const std::string now = TimeStamp();
  Request({0, 1}, now + "_generic");
  Request({2, 3}, now + "_chinese");
  Request({4}, now + "_vietnamese");
}

void LocalizeTest::GenerateCharSetForAllLanguage() { Request({0, 1, 2, 3, 4}, TimeStamp()); }

void LocalizeTest::Request(const std::vector<int>& languages, const std::string& nameEnd) {
  LocCharSetGenerator generator;
  generator.WriteAllCharacters(
      languages, [] { LogInfo("GenerateCharSet: Done."); },
      ContentFolder() / "LocGenerateCharSet" / ("loc_characters_" + nameEnd + ".txt"));
  CharSetRequested.Raise(generator);
}

}  // namespace devtools
