#include <map>
#include <stdexcept>

#include "board/plates/plate_controller.h"
#include "engine/base/format.h"
#include "modes/badges/boss_badge_runtime.h"
#include "modes/endless/endless_gameplay.h"
#include "tap/tap_controller.h"

namespace {

using enum CardBuffType;

// For all cards of the player's side. Each stat takes the next of the row's values.
template <CardBuffType... Stats>
class SideBadge : public BossBadgeRuntime {
  void ApplyThis() override {
    for (size_t i = 0; i < Count; ++i) ids[i] = Side().AddGlobalBuff(stats[i], GetValue(i), BonusType::BossBadge);
  }
  void Modified() override {
    for (size_t i = 0; i < Count; ++i) Side().ModifyGlobalBuff(stats[i], ids[i], GetValue(i));
  }
  void Remove() override {
    for (size_t i = 0; i < Count; ++i) Side().RemoveGlobalBuff(stats[i], ids[i]);
  }
  PlateController& Side() const { return endlessGameplay->GetPlayerPlateController(); }

  static constexpr size_t Count = sizeof...(Stats);
  static constexpr std::array<CardBuffType, Count> stats{Stats...};
  std::array<int, Count> ids{};
};

enum class Line { Front, Back };

// For whoever stands in one line.
template <Line Where, CardBuffType Stat>
class LineBadge : public BossBadgeRuntime {
  void ApplyThis() override {
    for (Plate* plate : Where == Line::Front ? Side().FrontlinePlates() : Side().BacklinePlates()) {
      plateBuffDict[plate->Id()] = plate->AddBuff(Stat, GetValue());
    }
  }
  void Modified() override {
    for (const auto& [plateId, id] : plateBuffDict) Side().GetPlate(plateId).ModifyBuff(Stat, id, GetValue());
  }
  void Remove() override {
    for (const auto& [plateId, id] : plateBuffDict) Side().GetPlate(plateId).RemoveBuff(Stat, id);
  }
  PlateController& Side() const { return endlessGameplay->GetPlayerPlateController(); }

  std::map<int, int> plateBuffDict;
};

class TapBadge : public BossBadgeRuntime {
  void ApplyThis() override { id = Tap().AddTapBuff(Attack, GetValue(), BonusType::BossBadge); }
  void Modified() override { Tap().ModifyTapBuff(Attack, id, GetValue()); }
  void Remove() override { Tap().RemoveTapBuff(Attack, id); }
  TapController& Tap() const { return *endlessGameplay->Parts().tap; }

  int id = NoBuff;
};

class BrainsBadge : public BossBadgeRuntime {
  void ApplyThis() override { id = Gain().AddBuff(GetValue(), BonusType::BossBadge); }
  void Modified() override { Gain().ModifyBuff(id, GetValue()); }
  void Remove() override { Gain().RemoveBuff(id); }
  BuffMag& Gain() const { return endlessGameplay->SkorBrainsGainBuff; }

  int id = NoBuff;
};

class BB_000001_Skorly final : public SideBadge<Attack> {};
class BB_000002_MusangKing final : public SideBadge<Health> {};
class BB_000003_HangTiger final : public SideBadge<Attack, AttackSpeed> {
  std::string GetDesc(const std::string& descFormat) const override {
    return Format(descFormat, GetValue(0), GetValue(1));
  }
};
class BB_000004_Baddump final : public TapBadge {};
class BB_000005_Oilmon final : public LineBadge<Line::Front, Attack> {};
class BB_000006_Surfmon final : public LineBadge<Line::Back, Attack> {};
class BB_000007_Lono final : public LineBadge<Line::Front, Health> {};
class BB_000008_Snipper final : public SideBadge<Attack> {};
class BB_000009_AnglerPuff final : public LineBadge<Line::Front, Health> {};
class BB_000010_DavyBones final : public BrainsBadge {};
class BB_000011_Scuba final : public LineBadge<Line::Back, Attack> {};
class BB_000012_Ptah final : public SideBadge<Health> {};
class BB_000013_Minato final : public BrainsBadge {};
class BB_000014_Tefnut final : public LineBadge<Line::Front, Attack> {};

}  // namespace

std::unique_ptr<BossBadgeRuntime> BossBadgeConstants::EnumToClass(BossBadgeId id) {
  switch (id) {
    case BossBadgeId::Skorly:
      return std::make_unique<BB_000001_Skorly>();
    case BossBadgeId::MusangKing:
      return std::make_unique<BB_000002_MusangKing>();
    case BossBadgeId::HangTiger:
      return std::make_unique<BB_000003_HangTiger>();
    case BossBadgeId::Baddump:
      return std::make_unique<BB_000004_Baddump>();
    case BossBadgeId::Oilmon:
      return std::make_unique<BB_000005_Oilmon>();
    case BossBadgeId::Surfmon:
      return std::make_unique<BB_000006_Surfmon>();
    case BossBadgeId::Lono:
      return std::make_unique<BB_000007_Lono>();
    case BossBadgeId::Snipper:
      return std::make_unique<BB_000008_Snipper>();
    case BossBadgeId::AnglerPuff:
      return std::make_unique<BB_000009_AnglerPuff>();
    case BossBadgeId::DavyBones:
      return std::make_unique<BB_000010_DavyBones>();
    case BossBadgeId::Scuba:
      return std::make_unique<BB_000011_Scuba>();
    case BossBadgeId::Ptah:
      return std::make_unique<BB_000012_Ptah>();
    case BossBadgeId::Minato:
      return std::make_unique<BB_000013_Minato>();
    case BossBadgeId::Tefnut:
      return std::make_unique<BB_000014_Tefnut>();
    default:
      throw std::logic_error("Boss badge not implemented: " + ToName(id));
  }
}
