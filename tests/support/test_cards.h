#pragma once

#include "cards/catalogue/card_factory.h"
#include "cards/catalogue/card_tables.h"
#include "engine/tables/table.h"

// While one of these lives, the cards have numbers of the tests' own, so that tuning the game leaves such a test alone.
// All have the same health and attack. Their skills are in tables/cards/skills.json; a card without a row there keeps
// the game's.
class TestCards {
 public:
  static constexpr double Health = 1000, Attack = 100, CritDamage = 50;

 private:
  static const CardFactory& Catalogue() {
    static const CardFactory catalogue = Read();
    return catalogue;
  }

  static CardFactory Read() {
    const Table own = ReadTable("../tests/support/tables/cards/skills.json", "card");
    const Table games = ReadTable("cards/skills.json", "card");
    std::vector<TableRow> skills(own.begin(), own.end());
    std::ranges::copy_if(games, std::back_inserter(skills), [&](const TableRow& row) {
      return std::ranges::find(own, row.Name(), &TableRow::Name) == own.end();
    });
    std::vector<CardDataPair> cards = ReadCards(ReadTable("cards/stats.json", "card"), {"skills", nullptr, skills},
                                                ReadTable("cards/level_steps.json", "name"));
    for (CardDataPair& card : cards) {
      card.stats.baseHealth = Health;
      card.stats.baseAttack = Attack;
      card.stats.baseCritChance = 0;
      card.stats.baseCritDamage = CritDamage;
    }
    return {std::move(cards), ReadDrawTables(ReadTable("cards/draw_tables.json"))};
  }

  const CardFactory::Replacement replacement{Catalogue()};
};
