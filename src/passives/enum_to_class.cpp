#include "passives/enum_to_class.h"

#include <algorithm>

#include "board/card/card_passive.h"
#include "passives/eggy/eggy.h"
#include "passives/frd/frd.h"
#include "passives/hawaii/hawaii.h"
#include "passives/msia/msia.h"
#include "passives/seabie/seabie.h"
#include "records/ids/card_ids.h"

namespace {

constexpr struct Skill {
  CardId card;
  std::unique_ptr<CardPassive> (*make)();
} Skills[] = {
    {CardId::FrdFisherman, MakeFisherman},
    {CardId::FrdGardener, MakeGardener},
    {CardId::FrdGrabDriver, MakeGrabDriver},
    {CardId::FrdChef, MakeChef},
    {CardId::FrdNerd, MakeNerd},
    {CardId::FrdMonk, MakeMonk},
    {CardId::FrdNurse, MakeNurse},
    {CardId::FrdPrincess, MakePrincess},
    {CardId::FrdEngineer, MakeEngineer},
    {CardId::FrdToothpicker, MakeToothpicker},
    {CardId::FrdLouSai, MakeLouSai},
    {CardId::FrdRoadblocker, MakeRoadblocker},
    {CardId::FrdRichman, MakeRichman},
    {CardId::FrdStudentGirl, MakeStudentGirl},
    {CardId::FrdScoutBoy, MakeScoutBoy},
    {CardId::FrdTaekwando, MakeTaekwando},
    {CardId::FrdPrefectGuy, MakePrefectGuy},
    {CardId::FrdHeadmaster, MakeHeadmaster},
    {CardId::FrdBusDriver, MakeBusDriver},
    {CardId::FrdLalaZai, MakeLalaZai},
    {CardId::MsiaBoss, MakeSkorly},
    {CardId::MsiaIban, MakeIban},
    {CardId::MsiaMusangKing, MakeMusangKing},
    {CardId::MsiaKerisGor, MakeKerisGor},
    {CardId::MsiaPuppetZai, MakePuppetZai},
    {CardId::MsiaHangTiger, MakeHangTiger},
    {CardId::MsiaSirRojak, MakeSirRojak},
    {CardId::MsiaABCSupport, MakeABCSupport},
    {CardId::MsiaWarlock, MakeWarlock},
    {CardId::HawaiiDrumFlamer, MakeDrumFlamer},
    {CardId::HawaiiFlamemon, MakeFlamemon},
    {CardId::HawaiiOilmon, MakeOilmon},
    {CardId::HawaiiRaindancer, MakeRaindancer},
    {CardId::HawaiiSurfmon, MakeSurfmon},
    {CardId::HawaiiLono, MakeHondo},
    {CardId::HawaiiPele, MakePele},
    {CardId::HawaiiPeleTransformed, MakePeleTransformed},
    {CardId::HawaiiAenjinear, MakeAenjinear},
    {CardId::SeabieAnglerPuff, MakeAnglerPuff},
    {CardId::SeabieKraggo, MakeKraggo},
    {CardId::SeabieMobidus, MakeMobidus},
    {CardId::SeabieSnipper, MakeSnipper},
    {CardId::SeabieMermei, MakeMermei},
    {CardId::SeabieDavyBones, MakeDavyBones},
    {CardId::SeabieDavyBonesGhost, MakeDavyBones},
    {CardId::SeabieSeaQueen, MakeSeaQueen},
    {CardId::SeabieZoziga, MakeZoziga},
    {CardId::SeabieSwordfish, MakeSwordfish},
    {CardId::SeabieSeahorse, MakeSeahorse},
    {CardId::SeabieScuba, MakeScuba},
    {CardId::EggyPtah, MakePtah},
    {CardId::EggyTarvubis, MakeTarvubis},
    {CardId::EggyIset, MakeIset},
    {CardId::EggyTefnut, MakeTefnut},
    {CardId::EggyMinato, MakeMinato},
    {CardId::EggyOsiris, MakeOsiris},
    {CardId::EggyShap, MakeShap},
    {CardId::EggyThoth, MakeThoth},
    {CardId::EggyScarabQueen, MakeScarabQueen},
    {CardId::EggyScarabAssassin, MakeScarabAssassin},
};

std::unique_ptr<CardPassive> MakeSkill(CardId id) {
  const auto skill = std::ranges::find(Skills, id, &Skill::card);
  return skill == std::end(Skills) ? nullptr : skill->make();
}

std::optional<SkillFields> FieldsOfSkill(CardId id) {
  const std::unique_ptr<CardPassive> skill = MakeSkill(id);
  return skill ? std::optional(skill->Fields()) : std::nullopt;
}

}  // namespace

void AddSkills() {
  CardPassiveConstants::EnumToClassHook() = MakeSkill;
  SkillFieldsHook() = FieldsOfSkill;
}
