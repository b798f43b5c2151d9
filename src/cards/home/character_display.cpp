/*
 * Puts cards on the stage as animated figures and lets a figure strike when it is pressed. The
 * press only starts the attack clip; the bag, where there is one, is punched when that clip
 * reports AttackConnect, which Awake has subscribed to.
 */
#include "cards/home/character_display.h"

#include "core/shell/audio_manager.h"
#include "engine/scene/node.h"
#include "looks/figure.h"
#include "records/ids/card_ids.h"

void PunchingBag::GetPunched() { node.Get<Animator>()->Play("char_damage"); }

void CharacterDisplayPosition::Awake() {
  CardAnimator().Reached.Add(Bind(*this, &CharacterDisplayPosition::OnClipEvent));
}

void CharacterDisplayPosition::Init(CardId id) {
  figure->node.SetShown(id != NoCard);
  // A character that stands here already is left alone, so setting the same deck again doesn't
  // replay its arrival.
  if (id == NoCard || figure->Character() == ToInt(id)) return;
  // The clips belong to the character, so they are changed before the arrival is played.
  CardAnimator().SetClips(Figure::Clips(ToInt(id)));
  figure->SetCharacter(ToInt(id));
  CardAnimator().Play("char_arrive");
}

void CharacterDisplayPosition::OnPointerDown(const PointerEvent&) {
  AudioManager::PlayAudio(AudioId::SFX_GenericCardClick);
  CardAnimator().Play("char_attk");
}

Animator& CharacterDisplayPosition::CardAnimator() const { return *figure->node.Get<Animator>(); }

void CharacterDisplayPosition::OnClipEvent(int id) {
  if (id == Figure::AttackConnect && bag) bag->GetPunched();
}

constexpr std::array<CardId, 4> CharacterDisplay::Showcase = {CardId::EggyIset, CardId::HawaiiDrumFlamer,
                                                              CardId::MsiaHangTiger, CardId::FrdGardener};

void CharacterDisplay::Init(std::span<const CardId> list) {
  if (list.empty()) list = Showcase;
  // Places beyond the end of the list are emptied, and cards beyond the last place are left out.
  for (size_t i = 0; i < characterDisplayPositions.size(); ++i) {
    characterDisplayPositions[i]->Init(i < list.size() ? list[i] : NoCard);
  }
}
