#pragma once

#include <string>
#include <vector>

#include "records/ids/audio_ids.h"
#include "records/ids/endless_card_ids.h"

class TableRow;

// One row of content/modes/endless_cards.json.
struct PokerCardsData {
  PokerCardsId id = PokerCardsId::Undefined;
  PokerCardsFlowerType flower = PokerCardsFlowerType::Undefined;
  std::string number{};                  // The rank as it is printed; the same in all four suits.
  std::string lk_pkName{}, lk_pkdesc{};  // Terms of its texts.
  AudioId sound = AudioId::Undefined;    // Of an arcanum, as it is cast.
  std::vector<double> values{};          // Its class says what they mean.

  std::string Name() const;
  std::string Description() const;   // With its numbers.
  std::string FlowerSprite() const;  // None for an arcanum.
  std::string FrameSprite() const;   // The face of a suit card, the picture of an arcanum.
  std::string IconSprite() const;    // Of an arcanum, for its button.
};

// The cards that are picked during an endless run, and how they are handed out.
class SO_PokerCardsStaticData {
 public:
  static const SO_PokerCardsStaticData& Instance();
  explicit SO_PokerCardsStaticData(const TableRow& file);

  const PokerCardsData& GetData(PokerCardsId id) const;  // Throws for an id that is no card.

  int playerLevelPerSelect;
  int cardSelectMaxCount;  // Suit cards in a row of offers.
  int skillSelectMaxCount;

 private:
  std::vector<PokerCardsData> numberData;
};

namespace PokerCardsConstant {

// Each in the order of their ids.
const std::vector<PokerCardsId>& SuitCards();
const std::vector<PokerCardsId>& Arcana();

constexpr bool IsSuitCard(PokerCardsId id) { return id >= PokerCardsId::DiamondAce && id < PokerCardsId::NumberFinal; }
constexpr bool IsArcanum(PokerCardsId id) { return id >= PokerCardsId::XXIIFool && id < PokerCardsId::MajorFinal; }
constexpr bool IsCard(PokerCardsId id) { return IsSuitCard(id) || IsArcanum(id); }

}  // namespace PokerCardsConstant
