/*
 * Alternates between two songs, each a timed change of stats followed by waves that sweep over a
 * side column by column. DoPassive picks the song by isEnemiesTurn, and the clip's connect leads
 * to SingForFriends or SingForEnemies. Both call Enchant first, then settle the number of waves
 * and the strength, and queue all waves at once with later and later starts from StartOf.
 */
#include <algorithm>

#include "board/effects/floating_texts.h"
#include "cards/catalogue/card_factory.h"
#include "core/shell/audio_manager.h"
#include "passives/seabie/seabie.h"
#include "passives/seabie/whirlpool.h"
#include "passives/skill_steps.h"
#include "passives/skill_text.h"

namespace {

// Sings in turn for her own side, which gains attack and is healed in waves, and for the enemies, who lose attack and
// are hurt in waves. From level 1 on, men listen longer; at level 2 every whirlpool under the enemies adds a wave.
class CardPass_050004_Mermei final : public CardPassive {
 public:
  SkillFields Fields() const override {
    return {.values = {"seconds", "attack speed %", "attack %", "attack speed down %", "attack down %",
                       "heal % of attack", "damage % of attack", "waves", "seconds between columns",
                       "men listen longer by", "most healing waves"},
            .points = {"heal_factor", "damage_factor", "attack", "attack_speed"},
            .connects = {HealSong, DamageSong}};
  }

  void OnPassiveConnect(int id) override {
    if (id == HealSong) SingForFriends();
    if (id == DamageSong) SingForEnemies();
  }

  // The upgrade texts get the same full list of numbers as the main one, so a change of order in
  // Describe touches both.
  std::string GetPassiveUpgradeDescription(const std::string& format, int) const override { return Describe(format); }

 private:
  enum Song { HealSong = 1, DamageSong };

  float Duration() const { return Value(0); }
  // The points name attack before attack speed, the other way round from the values: hence upgrade
  // 3 here and 2 for the attack.
  float AttackSpeedBonus() const { return Value(1) + GetUpgradedSkillValue(3); }
  float AttackBonus() const { return Value(2) + GetUpgradedSkillValue(2); }
  float AttackSpeedDebuff() const { return Value(3); }
  float AttackDebuff() const { return Value(4); }
  float HealMultiplier() const { return Percent(5) + GetUpgradedSkillValue(0); }
  float DamageMultiplier() const { return Percent(6) + GetUpgradedSkillValue(1); }
  int MaxSongWave() const { return static_cast<int>(Value(7)); }
  float Interval() const { return Value(8); }  // Between two columns.
  float MaleFactor() const { return Value(9); }
  int UpgradedMaxHealWave() const { return static_cast<int>(Value(10)); }

  std::string Describe(const std::string& format) const override {
    return skill::Text(format, Duration(), AttackSpeedBonus(), AttackBonus(), AttackSpeedDebuff(), AttackDebuff(),
                       HealMultiplier(), DamageMultiplier(), MaxSongWave(), Interval(), MaleFactor(),
                       UpgradedMaxHealWave());
  }

  bool DoPassive() override {
    // The first song is for the friends, as the flag starts false. If it is the enemies' turn and
    // none is ready, she sings for the friends again and the enemies stay next.
    if (isEnemiesTurn && AnyEnemyReady()) {
      isEnemiesTurn = false;
      return StartPassive(DamageSong);
    }
    isEnemiesTurn = true;
    return StartPassive(HealSong);
  }

  void SingForFriends() {
    Enchant(Friends(), skill::BuffCards,
            {{CardBuffType::AttackSpeed, AttackSpeedBonus()}, {CardBuffType::Attack, AttackBonus()}});
    // Whirlpools under the enemies add healing waves too, but up to a limit that the other song
    // doesn't have. With 3 waves, 4 whirlpools and a limit of 5, she heals 5 times and would hurt
    // 7 times.
    const int waves = PassiveLevel() > 1 ? std::min(WavesWithWhirlpools(), UpgradedMaxHealWave()) : MaxSongWave();
    // Read once, so all waves of this song heal by the same amount.
    const Number amount = SkillSource(*card).Attack() * HealMultiplier();
    for (int wave = 0; wave < waves; ++wave) {
      // Soothe is static and the amount is copied, so a late wave doesn't need this passive any
      // more.
      skill::SweepFromBack(Friends(), StartOf(wave, Friends()), Interval(),
                           [=](Plate& plate) { Soothe(plate, amount); });
    }
  }

  void SingForEnemies() {
    Enchant(Enemies(), skill::DebuffCards,
            {{CardBuffType::AttackSpeed, AttackSpeedDebuff()}, {CardBuffType::Attack, AttackDebuff()}});
    const int waves = PassiveLevel() > 1 ? WavesWithWhirlpools() : MaxSongWave();
    const SkillSource source(*card);
    // Worked out before the loop: every plate in every wave is hit with the same damage.
    const DamageInfo hit = source.Plain(DamageMultiplier());
    for (int wave = 0; wave < waves; ++wave) {
      skill::SweepFromFront(Enemies(), StartOf(wave, Enemies()), Interval(), [=](Plate& plate) {
        source.Hit(plate, hit);
        effects::Show(GameplayEffectType::MermeiLoveBubbleExplosion, plate);
      });
    }
  }

  // The change is handed in as a function, so buffs and debuffs share the rule about who listens
  // longer.
  void Enchant(const PlateController& side, skill::TimedChange change, const skill::Buffs& amounts) const {
    if (PassiveLevel() < 1) return change(side.ActivePlates(), Duration(), amounts);
    // From level 1 on the seconds differ from card to card, so each ready plate gets a call of its
    // own. With 6 seconds and a factor of 1.5, a man listens for 9.
    for (Plate* plate : PlateController::TrimToReadyOnly(side.ActivePlates())) {
      const bool isMale = CardFactory::Instance().GetGender(plate->CardId()) == Gender::Male;
      change({plate}, isMale ? Duration() * MaleFactor() : Duration(), amounts);
    }
  }

  int WavesWithWhirlpools() const {
    const auto isWhirled = [](const Plate* plate) { return whirlpool::IsAt(*plate); };
    return MaxSongWave() + static_cast<int>(std::ranges::count_if(Enemies().ActivePlates(), isWhirled));
  }

  // A column more than there is, and a pause of two.
  float StartOf(int wave, const PlateController& side) const {
    // Keeps a wave from starting before the one ahead has crossed the side: with 4 columns and 0.2
    // seconds between them, the waves start at 0, 1.4 and 2.8 seconds.
    return Interval() * static_cast<float>((side.HorizontalCount() + 3) * wave);
  }

  static void Soothe(const Plate& plate, const Number& amount) {
    // Tested when the wave arrives, as the card may have gone since the song began. The effect and
    // the sound come even over a plate that isn't ready.
    if (plate.IsReady()) {
      plate.Target()->AddHealth(amount);
      effects::ShowText(GameplayUIEffectType::HealText, plate.Position(), Saying<AdditionText>(amount));
    }
    effects::Show(GameplayEffectType::RegenHealIset, plate);
    AudioManager::PlayAudio(AudioId::SFX_Heal);
  }

  bool isEnemiesTurn = false;
};

}  // namespace

std::unique_ptr<CardPassive> MakeMermei() { return std::make_unique<CardPass_050004_Mermei>(); }
