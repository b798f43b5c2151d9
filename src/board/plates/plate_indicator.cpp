/*
 * Two displays share the pools set up in Awake. The hints are redrawn from nothing: while a choice
 * is active, each card that becomes ready or leaves the side returns them all and asks the placing
 * about every active plate again. The shadow card and its panels run apart from that and change
 * only when a caller asks; ShowShadow has to come before the panels, since it clears those of the
 * previous plate.
 */
#include "board/plates/plate_indicator.h"

#include "board/card/card_animation.h"
#include "board/effects/floating_texts.h"
#include "core/constants/game_constant_data.h"
#include "core/texts/wx_localization.h"
#include "engine/text/label.h"
#include "looks/figure.h"

namespace {

constexpr Colour OutOfPlace(0xFF4040);

}  // namespace

void PlateIndicator::Awake() {
  emptyPooler.Init(*parts.parent, parts.emptyHint);
  occupiedPooler.Init(*parts.parent, parts.stackHint);
  shadowPlateBuffPooler.Init(*parts.parent, parts.shadowPlateBuff);
  PlateController& side = *node.Get<PlateController>();
  side.CardReadyEnteredPlate.Add(Bind(*this, &PlateIndicator::UpdateIndicator));
  side.CardRemoved.Add(Bind(*this, &PlateIndicator::UpdateIndicator));
}

void PlateIndicator::InitIndicator(Type type, CardId allowId) {
  placing = {type, allowId};
  isActive = true;
  UpdateIndicator();
}

void PlateIndicator::StopIndicator() {
  isActive = false;
  UpdateIndicator();
}

void PlateIndicator::HidePlaceIndicator() {
  emptyPooler.ReturnAll();
  occupiedPooler.ReturnAll();
}

void PlateIndicator::UpdateIndicator() {
  HidePlaceIndicator();
  if (!isActive) return;
  for (const Plate* plate : node.Get<PlateController>()->ActivePlates()) {
    // WhyNot yields something that counts as true when the plate is refused.
    if (placing.WhyNot(*plate)) continue;
    if (plate->IsEmpty()) PlaceEmptyIndicator(plate->Position());
    // A plate whose card is still arriving is neither empty nor ready, so it gets no hint until
    // CardReadyEnteredPlate brings the next update.
    if (plate->IsReady()) PlaceOccupiedIndicator(plate->Position());
  }
}

void PlateIndicator::ShowShadow(CardId id, const Plate& plate) {
  HideShadow();
  parts.shadowCard->SetCharacter(ToInt(id));
  const bool isOwn = &plate.PlateController().node == &node;
  parts.shadowCard->tint = (isOwn ? Colour() : OutOfPlace).WithAlpha(GameConstantData::ShadowCardAlpha);
  parts.shadowCard->node.order = OrderOfFigure(plate.RowId(), plate.ColumnId()) + 1;  // Over who stands there.
  parts.shadowCard->node.Show();
  parts.shadowCard->node.SetWorldPosition(plate.Position());
}

void PlateIndicator::HideShadow() {
  parts.shadowCard->node.Hide();
  ReturnShadowPlateBuffs();
}

void PlateIndicator::PlaceShadowPlateBuff(const std::vector<BuffTypePair>& buffs, Vec2 place) {
  auto* panel = shadowPlateBuffPooler.GetDuvaObject<ShadowPlateBuff>();
  panel->node.SetWorldPosition(place);
  panel->Init(buffs);
}

void PlateIndicator::PlaceCanStack(Vec2 place) {
  auto* panel = shadowPlateBuffPooler.GetDuvaObject<ShadowPlateBuff>();
  panel->node.SetWorldPosition(place);
  panel->InitStack();
}

void ShadowPlateBuff::Init(const std::vector<BuffTypePair>& buffs) {
  constexpr float GroundMargin = 3, GroundBottom = 12;
  for (size_t i = 0; i < buffTexts.size(); ++i) {
    buffTexts[i]->node.SetShown(i < buffs.size());
    if (i < buffs.size()) buffTexts[i]->SetText(BuffedText::GetBuffString(buffs[i].type));
  }
  // Their ground grows upwards, to hold them all.
  const Node& first = buffTexts.front()->node;
  Node& ground = *first.Parent();
  // At least one line is kept, even for an empty list, and buffs beyond the number of labels add
  // no height. With 2 buffs and labels 10 high the ground is 2 * 10 + 2 * 3 = 26 high and starts
  // at 12 - 26 = -14, so its lower edge stays at 12.
  const float lines = static_cast<float>(std::clamp<size_t>(buffs.size(), 1, buffTexts.size()));
  const float height = lines * first.size.y + 2 * GroundMargin;
  ground.SetBox({-ground.size.x / 2, GroundBottom - height, ground.size.x, height});
}

void ShadowPlateBuff::InitStack() {
  // One default buff gives the panel the height of a single line; its text is then replaced.
  Init({{}});
  buffTexts.front()->SetText(WxLocalization::GetValue("FloatingText/OneMoreSkill"));
}
