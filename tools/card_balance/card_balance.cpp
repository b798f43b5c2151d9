// Prints how long every card lives and how fast it kills, from the first wave to the thousandth: `card_balance [role]`.
// `card_balance skills` prints instead what each friend is worth to his side in a real battle.
#include <algorithm>
#include <cstdio>
#include <string>

#include "board/stats/stats.h"
#include "card_balance/sparring.h"
#include "cards/catalogue/card_factory.h"
#include "cards/catalogue/card_identity.h"
#include "modes/waves/generic_wave_composer.h"
#include "passives/enum_to_class.h"
#include "records/ids/card_ids.h"

namespace {

// A run at one wave. The share level is what the brains of all kills until then pay for. `bonus` is what the player
// has gained beside the cards themselves: level boosts, artifacts, research, copies.
struct Moment {
  int wave;
  int shareLevel;
  int cardLevel;
  double bonus;
  CardFaction enemies;
};

// One column of the table each, in this order. The fifth reads: at wave 500 the share level is 31,
// the cards have level 6, everything else multiplies their strength by 20, and the enemies are
// Laut.
constexpr Moment Moments[] = {
    {0, 1, 1, 1, CardFaction::Laut},      {50, 12, 1, 1, CardFaction::Laut},   {150, 17, 2, 1.1, CardFaction::Laut},
    {300, 23, 4, 1.5, CardFaction::Laut}, {500, 31, 6, 20, CardFaction::Laut}, {1000, 52, 9, 4000, CardFaction::Hawaii},
};

constexpr int EnemiesPerWave = 4;
constexpr int CardsOnBoard = 8;
constexpr double SwingSeconds = 0.4;  // The attack timer rests while a card strikes.

// Health and damage always travel together, so that a factor for levels or waves can be applied to
// both in one step.
struct Strength {
  double health = 0;
  double damage = 0;  // A second.

  Strength operator*(double factor) const { return {health * factor, damage * factor}; }
};

Strength StrengthOf(CardId id, int cardLevel) {
  const CardInfoStats stats = *CardFactory::Instance().GetCardInfoStats(id, cardLevel);
  // The mean extra damage of a hit, with the chance capped at 75 percent. A chance of 50 and a
  // critical damage of 150 add 0.75, so 10 attack counts as 17.5. With an attack time of 1.6
  // seconds and the swing that makes 8.75 a second.
  const double crits = std::min(stats.critChance.value, 75.f) / 100 * stats.critDamage.value / 100;
  return {stats.health.value, stats.attack.value * (1 + crits) / (stats.attackTime.value + SwingSeconds)};
}

// The plain mean over the cards that pass the filter, each counted once however rare it is. The
// filter must let at least one droppable card through, as the sum is divided by their number.
template <class Filter>
Strength Average(Filter filter, int cardLevel) {
  Strength sum;
  int count = 0;
  for (const CardDataPair& card : CardFactory::Instance().CardDataPairDict()) {
    if (!filter(card) || CardIdentity::IsUndropable(card.key)) continue;
    const Strength strength = StrengthOf(card.key, cardLevel);
    sum = {sum.health + strength.health, sum.damage + strength.damage};
    ++count;
  }
  return sum * (1.0 / count);
}

// What the curve of the waves makes of a plain enemy.
double EnemyFactor(int wave) {
  return GenericWaveComposer::GetStatsFactor(wave) *
         CardStatsComposer::LevelFactor(GenericWaveComposer::GetLevelIndex(wave));
}

// The cards are taken at level 1, because all growth of the enemies comes from the factor of the
// wave.
Strength Enemy(const Moment& moment) {
  const auto isEnemy = [&](const CardDataPair& c) {
    return c.faction == moment.enemies && c.role == CardRole::Neutral;
  };
  return Average(isEnemy, 1) * EnemyFactor(moment.wave);
}

// The attack multiplier raises health and damage alike, and the health multiplier comes on top for
// health alone. With 2 and 3 a boss has twice the damage and six times the health.
Strength Boss(const Moment& moment) {
  const auto isBoss = [&](const CardDataPair& c) { return c.faction == moment.enemies && CardIdentity::IsBoss(c.key); };
  Strength boss =
      Average(isBoss, 1) * (EnemyFactor(moment.wave) * GenericWaveComposer::GetBossAttackMultiplier(moment.wave));
  boss.health *= GenericWaveComposer::GetBossHealthMultiplier(moment.wave);
  return boss;
}

// Share level and bonus raise health and damage by the same factor, so doubling the bonus doubles
// how long a card lives and halves the time it needs to kill.
Strength Own(const Moment& moment, Strength card) {
  return card * (CardStatsComposer::LevelFactor(moment.shareLevel) * moment.bonus);
}

// The cell is any function that turns a Moment into text. It is called once for each column, so
// all rows line up under the waves.
void PrintRow(const std::string& name, const auto& cell) {
  std::printf("%-24s", name.c_str());
  for (const Moment& moment : Moments) std::printf("%16s", cell(moment).c_str());
  std::printf("\n");
}

// Longer texts are cut to 63 characters, as snprintf never writes past the size it is given.
std::string Text(const char* format, auto... values) {
  char text[64];
  std::snprintf(text, sizeof text, format, values...);
  return text;
}

// Against one average enemy, without skills.
std::string LivesAndKills(const Moment& moment, CardId id) {
  const Strength card = Own(moment, StrengthOf(id, moment.cardLevel));
  const Strength enemy = Enemy(moment);
  // A card with 200 health against 20 damage a second lives 10.0 seconds. The second figure is the
  // same division the other way round.
  return Text("%.1f / %.1f", card.health / enemy.damage, enemy.health / card.damage);
}

std::string WaveSeconds(const Moment& moment) {
  const auto isOwn = [](const CardDataPair& card) { return card.rarity <= CardRarity::Epic; };
  const Strength card = Own(moment, Average(isOwn, moment.cardLevel));
  // The whole board strikes at once, and nobody falls. Four enemies of 100 health against eight
  // cards with 10 damage a second take 400 / 80 = 5.0 seconds.
  const double wave = EnemiesPerWave * Enemy(moment).health / (CardsOnBoard * card.damage);
  // The health of the boss counts double: 400 of it take the same board 10.0 seconds.
  const double boss = 2 * Boss(moment).health / (CardsOnBoard * card.damage);
  return Text("%.1f / %.1f", wave, boss);
}

// Spars twice with every friend, at skill 0 and at the top, and compares both with one fight of a
// pizza boy at skill 0. So the pizza boy's own row shows how far two equal fights differ.
void PrintSkills() {
  constexpr int TopSkillLevel = 2;
  const SparringResult plain = Spar(CardId::NeuPizzaBoy, 0);
  const auto gain = [&](const SparringResult& result) {
    // Shares of the plain result: 12 waves against 10 print as +20 %, and 9 lost cards against 10
    // as -10 %. For waves more is better, for losses less.
    return Text("%+5.0f %% %+5.0f %%", 100 * (result.waves / plain.waves - 1),
                100 * (result.losses / plain.losses - 1));
  };
  std::printf("in place of a pizza boy, with whom the side beats %.0f waves and loses %.0f cards\n", plain.waves,
              plain.losses);
  std::printf("%-40s %15s   %15s\n", "", "waves  losses", "at top skill");
  for (const CardDataPair& card : CardFactory::Instance().CardDataPairDict()) {
    if (!CardIdentity::IsFriend(card.key)) continue;
    std::printf("%-23s %-9s %-6s %s   %s\n", ToName(card.key).c_str(), ToName(card.rarity).c_str(),
                ToName(card.role).c_str(), gain(Spar(card.key, 0)).c_str(),
                gain(Spar(card.key, TopSkillLevel)).c_str());
  }
}

// Prints the rows that describe each moment, then a row for each card. An empty role lets all
// cards through; a word that matches no role leaves only the rows at the top.
void PrintStats(const std::string& role) {
  PrintRow("wave", [](const Moment& moment) { return Text("%d", moment.wave); });
  PrintRow("share / card level",
           [](const Moment& moment) { return Text("%d / %d", moment.shareLevel, moment.cardLevel); });
  PrintRow("other bonuses", [](const Moment& moment) { return Text("x %g", moment.bonus); });
  PrintRow("full board: wave / boss", WaveSeconds);
  std::printf("\nseconds: lives / kills\n");
  for (const CardDataPair& card : CardFactory::Instance().CardDataPairDict()) {
    if (!role.empty() && role != ToName(card.role)) continue;
    PrintRow(ToName(card.key), [&](const Moment& moment) { return LivesAndKills(moment, card.key); });
  }
}

}  // namespace

int main(int count, char** arguments) {
  AddSkills();
  // One word serves for both uses: "skills" chooses the sparring, and anything else is taken as a
  // role. Further arguments are not read.
  const std::string wish = count > 1 ? arguments[1] : "";
  if (wish == "skills") {
    PrintSkills();
  } else {
    PrintStats(wish);
  }
}
