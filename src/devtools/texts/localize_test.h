#pragma once

#include <memory>
#include <string>
#include <vector>

#include "board/card/card_passive.h"
#include "devtools/texts/loc_char_set_generator.h"
#include "engine/text/label.h"

namespace devtools {

// For checking a translation: steps through the names and skills of all cards, in the current language.
class LocalizeTest : public Component {
 public:
  void Awake() override;
  void Start() override;

  void GoCard(int direction);
  void GenerateCharSetTest(int index);
  void GenerateCharSetCustom();  // A file for each group of languages.
  void GenerateCharSetForAllLanguage();

  Event<const LocCharSetGenerator&> CharSetRequested;

  Ref<Label> txtTarget, txtCardName, txtCardSkillDesc;

 private:
  void UpdateLanguage();
  void Request(const std::vector<int>& languages, const std::string& nameEnd);

  int currentIndex = 0;
  CardId currentCardId = NoCard;
  std::string lkCardName;
  std::unique_ptr<CardPassive> currentPassive;
  std::vector<CardId> cards;
};

}  // namespace devtools
