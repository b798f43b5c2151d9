#include "cards/views/swap_image.h"

#include "engine/scene/node.h"
#include "looks/figure.h"

void SwapImage::Awake() { node.Get<Animator>()->Offer("Turned", Bind(*this, &SwapImage::OnTurned)); }

void SwapImage::Init(CardId id) {
  node.Get<Animator>()->Stop();
  ShowSide(true);
  figure->node.Get<Animator>()->SetClips(Figure::Clips(ToInt(id)));
  figure->SetCharacter(ToInt(id));
}

void SwapImage::SwapImageButton() {
  Animator& animator = *node.Get<Animator>();
  if (!animator.IsPlaying("CardSwap")) animator.Play("CardSwap");
}

void SwapImage::OnTurned() {
  ShowSide(!front->IsShownSelf());
  figure->node.Get<Animator>()->Play("char_attk");
}

void SwapImage::ShowSide(bool isFront) {
  front->SetShown(isFront);
  back->SetShown(!isFront);
}
