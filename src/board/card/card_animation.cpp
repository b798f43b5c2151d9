#include "board/card/card_animation.h"

#include <algorithm>

#include "board/card/card.h"
#include "looks/effect_table.h"

namespace {

constexpr float ChosenLift = 24, HoveredLift = 9;
constexpr float GiantsChinHeight = 108;  // That of an ordinary grown-up is 97.
constexpr float DeckScale = 0.5f;
constexpr float SettlePerSecond = 20;

}  // namespace

void CardAnimation::Awake() {
  card = node.Get<Card>();
  parts.character->Reached.Add(Bind(*this, &CardAnimation::OnClipEvent));
  parts.form->Await("SpawnEnd", {"Spawn"}, Bind(*this, &CardAnimation::OnSpawnEnd));
  parts.form->Await("StackEnd", {"Stack"}, Bind(*this, &CardAnimation::OnStackEnd));
  parts.glow->Hide();
}

void CardAnimation::InitCharacter(CardId id) {
  parts.figure->SetCharacter(ToInt(id));
  parts.character->SetClips(Figure::Clips(ToInt(id)));
}

void CardAnimation::InitThumbnailOrder() {
  const Plate& plate = *card->CurrentPlate();
  parts.thumbnail->order = OrderOfFigure(plate.RowId(), plate.ColumnId());
  // The top row stands under the boss timer, and on the left a giant would hide the player's own cards.
  parts.figure->isCramped = plate.RowId() == 0 || SideOf(plate.Position()) < 0;
}

void CardAnimation::ResetState() {
  node.angle = 0;
  node.scale = {1, 1};
  node.alpha = 1;
  parts.form->Play("CardDefault");
  SetChosen(false);
  isHovered = false;
  formShift = 0;
  parts.cardForm->position = {};
  parts.cardForm->angle = 0;
  parts.figure->node.alpha = 1;  // Its last user may have gone before his entrance.
  ShowForm(Form::None);
  actionClip.clear();
}

void CardAnimation::SetAnimSpeed(float value) { parts.character->speed = value; }

void CardAnimation::AdjustThumbnailScale(Vec2 scale) {
  parts.figure->isMirrored = scale.x < 0;
  parts.figure->leastScale = scale.y > 1 ? scale.y : 0;
}

bool CardAnimation::IsGiant() const {
  return parts.thumbnail->IsShownSelf() && parts.figure->ChinHeight() > GiantsChinHeight;
}

// --- What the character does

void CardAnimation::PlayAction(const std::string& clip) {
  actionClip = clip;
  parts.character->Play(clip);
}

// A clip that was cut off, or never played, does not say that the action is done.
void CardAnimation::Update(float seconds) {
  SettleForm(seconds);
  if (actionClip.empty() || parts.character->IsPlaying(actionClip)) return;
  actionClip.clear();
  card->OnActionDone();
}

void CardAnimation::OnClipEvent(int id) {
  switch (id) {
    case Figure::AttackConnect:
      return card->OnAttackConnect(id);
    case Figure::ActionDone:
      actionClip.clear();
      return card->OnActionDone();
    case Figure::EntranceStart:
      parts.figure->node.alpha = 1;
      return;
    case Figure::EntranceEnd:
      return OnEntranceEnd();
    default:
      return card->OnPassiveConnect(id);
  }
}

void CardAnimation::DoDamagedEffect() {
  if (parts.figure->node.IsShown()) parts.figure->Hurt();
}

// --- Its forms

void CardAnimation::ShowForm(Form form) {
  parts.cardForm->SetShown(form == Form::Card);
  parts.thumbnail->SetShown(form == Form::Character);
}

void CardAnimation::DoSpawn() {
  if (node.IsShown()) parts.form->Play("Spawn");
}

void CardAnimation::OnSpawnEnd() {
  ShowForm(Form::Character);
  if (parts.character->Knows("char_entrance")) {
    parts.figure->node.alpha = 0;  // Until the entrance begins.
    parts.character->Play("char_entrance");
  } else {
    parts.character->Play("char_arrive");
    SpawnDone.Raise();
  }
}

void CardAnimation::OnEntranceEnd() {
  parts.character->Play("char_duva");
  SpawnDone.Raise();
}

void CardAnimation::DoStack(Card* target) {
  if (!target) return card->ReturnThisCard();
  stackTarget = target;
  ShowForm(Form::Card);
  parts.form->Play("Stack");
}

void CardAnimation::OnStackEnd() {
  // Empty when it has died, whoever stands there now.
  Card* target = stackTarget.Get();
  stackTarget = nullptr;
  ShowForm(Form::None);
  if (target && target->CurrentPlate() && target->CurrentPlate()->Target() == target) {
    StackCompleted.Raise(*target);
  } else {
    card->ReturnThisCard();
  }
  StackDone.Raise();
}

void CardAnimation::Drawn(Vec2 from) {
  ShowForm(Form::Card);
  node.scale = {DeckScale, DeckScale};  // It grows on its way.
  node.SetWorldPosition(from);
}

void CardAnimation::OnYourBack(bool isOnItsBack) {
  if (!isOnItsBack && parts.cardBack->IsShownSelf()) parts.form->Play("TurnUp");
  parts.cardBack->SetShown(isOnItsBack);
}

void CardAnimation::SetChosen(bool value) {
  isChosen = value;
  parts.glow->SetShown(value);
}

// A chosen face glides up and stands upright, its neighbours glide aside.
void CardAnimation::SettleForm(float seconds) {
  Node& form = *parts.cardForm;
  if (!form.IsShown()) return;
  const float step = std::min(1.f, SettlePerSecond * seconds);
  const float lift = isChosen ? ChosenLift : isHovered ? HoveredLift : 0;
  form.position = Lerp(form.position, {formShift, -lift}, step);
  form.angle = Lerp(form.angle, isChosen ? -node.angle : 0, step);
}
