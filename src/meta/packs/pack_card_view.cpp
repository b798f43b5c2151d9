#include "meta/packs/pack_card_view.h"

#include "cards/views/card_ui.h"
#include "looks/effect.h"
#include "records/ids/effect_ids.h"

void PackCardView::Init(CardId id, bool isNew) {
  card->InitWithId(id);
  newTag->SetShown(isNew);
  shine->Hide();
  effect->node.Hide();
}

void PackCardView::Land(CardRarity rarity) {
  if (rarity < CardRarity::Epic) return;
  shine->Show();
  Shone.Raise(rarity);
  if (rarity > CardRarity::Legendary) return;
  effect->node.Show();
  effect->Play(ToInt(rarity == CardRarity::Epic ? GameplayEffectType::CardpackDrawEpic
                                                : GameplayEffectType::CardpackDrawLegendary));
}
