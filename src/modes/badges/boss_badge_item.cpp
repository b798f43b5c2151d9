#include "modes/badges/boss_badge_item.h"

#include "core/animated/canvas_group_mator.h"
#include "core/util/time_text.h"
#include "engine/draw/sprite.h"
#include "engine/text/label.h"
#include "modes/badges/boss_badge_data.h"

namespace {

constexpr float ShownSeconds = 4.5f;
using enum CanvasGroupMator::TransitionType;

}  // namespace

BossBadgeItem::BossBadgeItem(Image& icon, Label& text, Label& timeLeft, CanvasGroupMator& fade)
    : imgIcon(icon), txtDescription(text), txtTimeLeft(timeLeft), cgm(fade) {}

void BossBadgeItem::Awake() { cgm->SetStateDirect(ExitGeneric); }

void BossBadgeItem::Init(BossBadgeId badge) {
  id = badge;
  imgIcon->SetPicture(SO_BossBadgeStaticData::Instance().data.at(id).icon);
}

void BossBadgeItem::SetTimeLeft(TimeSpan left) { txtTimeLeft->SetText(MinutesText(left)); }

void BossBadgeItem::SetDesc(const std::string& desc) {
  txtDescription->SetText(desc);
  cgm->SetState(EnterGeneric);
  StopRoutines();
  InvokeAfter(ShownSeconds, Bind(*this, &BossBadgeItem::Leave));
}

void BossBadgeItem::Leave() { cgm->SetState(ExitGeneric); }
