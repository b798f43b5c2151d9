#include "modes/badges/boss_badge_item.h"

#include "core/animated/canvas_group_mator.h"
#include "engine/draw/sprite.h"
#include "engine/text/label.h"
#include "modes/badges/boss_badge_data.h"

namespace {

constexpr float ShownSeconds = 3.5f;
using enum CanvasGroupMator::TransitionType;

}  // namespace

BossBadgeItem::BossBadgeItem(Image& icon, Label& text, CanvasGroupMator& fade)
    : imgIcon(icon), txtDescription(text), cgm(fade) {}

void BossBadgeItem::Awake() { cgm->SetStateDirect(ExitGeneric); }

void BossBadgeItem::Init(BossBadgeId id) { imgIcon->SetPicture(SO_BossBadgeStaticData::Instance().data.at(id).icon); }

void BossBadgeItem::SetDesc(const std::string& desc) {
  txtDescription->SetText(desc);
  cgm->SetState(EnterGeneric);
  StopRoutines();
  InvokeAfter(ShownSeconds, Bind(*this, &BossBadgeItem::Leave));
}

void BossBadgeItem::Leave() { cgm->SetState(ExitGeneric); }
