#include "modes/challenges/draft/draft_challenge_ui.h"

#include "board/card/card_skill_texts.h"
#include "cards/catalogue/card_factory.h"
#include "cards/rewards/card_pack_reward_composer.h"
#include "cards/views/card_thumbnail.h"
#include "cards/views/card_ui.h"
#include "core/animated/motion.h"
#include "core/constants/game_constant_data.h"
#include "core/dialogs/click_guard.h"
#include "core/dialogs/pop_up.h"
#include "core/shell/app_debug.h"
#include "core/texts/wx_localization.h"
#include "engine/base/format.h"
#include "records/ids/card_ids.h"

void DraftCardPick::Set(CardId id) {
  cardUI->InitWithId(id);
  const CardStats& stats = *CardFactory::Instance().GetBaseStats(id);
  txtStats->SetText(Format(WxLocalization::GetValue("Challenges/card_stats"), stats.baseHealth, stats.baseAttack));
  txtSkill->SetText(CardSkillTexts::DescribeWithOccasion(id, CardSkillTexts::Upgrades::Ignored));
  bump->Do(1.12f);
}

void DraftCardDeck::Set(CardId id) {
  thumbnail->node.SetShown(id != NoCard);
  if (id != NoCard) thumbnail->Show(id);
}

void DraftChallengeCardPicker::ShowPicks(CardRarity targetRarity, const std::vector<CardId>& excludeList) {
  const auto& factions = GameConstantData::InGameFactionList;
  offer = CardPackRewardComposer::GetUniqueCardsOnRarity(static_cast<int>(cardPickers.size()), targetRarity,
                                                         excludeList, {factions.begin(), factions.end()});
  root->Show();
  for (size_t i = 0; i < cardPickers.size(); ++i) {
    cardPickers[i]->node.SetShown(i < offer.size());
    if (i >= offer.size()) continue;
    cardPickers[i]->Set(offer[i]);
    AppDebug::Log(Format("Pick {0}: {1}", i, ToName(offer[i])));
  }
}

void DraftChallengeCardPicker::Choose(size_t place) {
  if (place >= offer.size()) return;
  SwallowLateClicks(cardPickers[place]->node.WorldBox());
  Picked.Raise(offer[place]);
}

void DraftChallengeCardPicker::Close() {
  offer.clear();
  PopUp::Dismiss(*root);
}

void DraftChallengeUI::ShowDeck(const std::vector<CardId>& deck) {
  for (size_t i = 0; i < deckSlots.size(); ++i) deckSlots[i]->Set(i < deck.size() ? deck[i] : NoCard);
  txtProgress->SetText(Format(WxLocalization::GetValue("Challenges/pick_of"),
                              std::min(deck.size() + 1, deckSlots.size()), deckSlots.size()));
}
