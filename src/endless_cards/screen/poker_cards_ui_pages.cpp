// The sheet of the endless cards: its offers and its two galleries.

#include <algorithm>

#include "board/effects/gameplay_effects.h"
#include "core/constants/game_constant_data.h"
#include "core/constants/game_constants.h"
#include "core/dialogs/click_guard.h"
#include "core/shell/audio_manager.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "endless_cards/poker_cards_data.h"
#include "endless_cards/screen/poker_cards_card_select.h"
#include "endless_cards/screen/poker_cards_ui.h"
#include "engine/base/format.h"
#include "engine/widgets/grid.h"
#include "modes/endless/endless_gameplay.h"
#include "modes/hud/battle_sheet.h"

using namespace PokerCardsConstant;
using WxLocalization::GetValue;

namespace {

constexpr size_t OffersInOneLine = 3;
constexpr Colour GreyRank{0x4A3A58};

void Listen(const PokerCardsUI::Views& views, const Callback<int>& onSelected) {
  for (int index = 0; const auto& view : views) {
    view->Init(index++);
    view->ThisSelected.Add(onSelected);
  }
}

void ShowCards(const PokerCardsUI::Views& gallery, const std::vector<PokerCardsId>& cards) {
  for (size_t i = 0; i < cards.size(); ++i) gallery.at(i)->Set(SO_PokerCardsStaticData::Instance().GetData(cards[i]));
}

// Rings the one with this index, if there is one.
void Choose(const PokerCardsUI::Views& gallery, int chosen) {
  for (int index = 0; const auto& view : gallery) view->SetChosen(index++ == chosen);
}

void ShowOwned(const PokerCardsUI::Views& gallery, const PokerCardsUI::Runtimes& owned, const PokerCardsUI::Tab& tab) {
  using Material = PokerCardsCardSelect::Material;
  for (const auto& view : gallery) {
    const bool isOwned = owned.Has(view->Id());
    view->SetMat(isOwned ? Material::Default : Material::Grayscale);
    if (isOwned) {
      view->ResetNumberColor();
    } else {
      view->SetNumberColor(GreyRank);
    }
  }
  for (const auto& count : tab.counts) count->SetText(Format(GetValue("RunCards/count"), owned.size(), gallery.size()));
}

}  // namespace

void PokerCardsUI::Awake() {
  if (!BecomeInstance(*this)) return;
  ShowCards(passiveDeckViewList, SuitCards());
  ShowCards(activeDeckViewList, Arcana());
  Listen(cardSelectList, Bind(*this, &PokerCardsUI::CardSelectSelected));
  Listen(passiveDeckViewList, Bind(*this, &PokerCardsUI::PassiveDeckViewSelected));
  Listen(activeDeckViewList, Bind(*this, &PokerCardsUI::ActiveDeckViewSelected));
  Listen(skillSelectList, Bind(*this, &PokerCardsUI::SkillSlotSelected));
  for (int slot = 0; slot < SlotCount(); ++slot) ClearSkill(slot);
  txtEndlessCardsThresholdInfo->SetText(Format(GetValue("RunCards/offers_hint"), staticData.playerLevelPerSelect));
  sheet->Closed.Add(Bind(*this, &PokerCardsUI::OnSheetClosed));
}

void PokerCardsUI::ShowOpener() {
  const int bestIndex = Player().Data().maxEndlessIndex;
  endlessGameplay->refPokerCardsOpener->SetShown(bestIndex >= GameConstantData::PokerCardsMinIndex);
}

void PokerCardsUI::OnOpened() {
  SelectSelections(OffersPage);
  ShowCardSelects();
  UpdateDeckView();
  sheet->OnOpened();
}

void PokerCardsUI::OnClosed() { sheet->OnClosed(); }

void PokerCardsUI::OnSheetClosed() {
  SetChoosingSkill(false);
  UIClosed.Raise();
}

void PokerCardsUI::SelectSelections(int page) {
  tabs[ArcanaPage].button->SetShown(IsActiveCardsAvailable());
  for (int index = 0; const Tab& tab : tabs) {
    const bool isChosen = index++ == page;
    tab.page->SetShown(isChosen);
    tab.activeLook->SetShown(isChosen);
    tab.inactiveLook->SetShown(!isChosen);
  }
  pokerCardsDetail_passive->node.Hide();
  Choose(passiveDeckViewList, -1);
}

// --- Offers

void PokerCardsUI::UpdateCardSelectsLeft() {
  const int left = CardSelectsLeft();
  txtCardSelectsLeft->SetText(std::to_string(left));
  txtPicksLeftOnSheet->SetText(Format(GetValue("RunCards/picks_left"), left));
  txtPicksLeftOnSheet->style.colour = left > 0 ? GameConstants::SufficientColor : GameConstants::InsufficientColor;
  refHasCardSelectsLeftIndicator->SetShown(left > 0);
}

void PokerCardsUI::ShowCardSelects() {
  UpdateCardSelectsLeft();
  if (cardSelectOptions.empty()) {
    const std::vector<PokerCardsId> owned = GetRawData().currentCards;
    cardSelectOptions = draw.RandomizeCardSelects({owned.begin(), owned.end()}, IsActiveCardsAvailable());
  }
  refHasCardSelects->SetShown(!cardSelectOptions.empty());
  refHasNoCardSelects->SetShown(cardSelectOptions.empty());
  cardsGridLayoutGroup->rules.columns = cardSelectOptions.size() > OffersInOneLine ? 2 : OffersInOneLine;
  for (size_t i = 0; i < cardSelectList.size(); ++i) {
    PokerCardsCardSelect& view = *cardSelectList[i];
    view.node.SetShown(i < cardSelectOptions.size());
    if (i >= cardSelectOptions.size()) continue;
    const PokerCardsData& card = staticData.GetData(cardSelectOptions[i]);
    view.Set(card);
    view.SetOwnedCount(IsSuitCard(card.id) ? OwnedOfRank(card.number) : -1);
  }
}

int PokerCardsUI::OwnedOfRank(const std::string& number) const {
  return static_cast<int>(std::ranges::count_if(
      passiveRuntimes, [&](const auto& owned) { return staticData.GetData(owned.first).number == number; }));
}

void PokerCardsUI::CardSelectSelected(int index) {
  if (CardSelectsLeft() <= 0) {
    const auto nextPick = static_cast<int>(passiveRuntimes.size() + activeRuntimes.size() + 1);
    return effects::ShowNotice(GameplayUIEffectType::EndlessCardUnavailableText,
                               Format(GetValue("RunCards/next_pick"), nextPick * staticData.playerLevelPerSelect));
  }
  const PokerCardsId picked = cardSelectOptions.at(static_cast<size_t>(index));
  SwallowLateClicks(cardSelectList[static_cast<size_t>(index)]->node.WorldBox());
  AddToRuntimeAndApply(picked);
  AudioManager::PlayAudio(IsArcanum(picked) ? AudioId::SFX_EpicCardPack : AudioId::SFX_CommonCardPack);
  for (const auto& view : cardSelectList) {
    if (view->node.IsShownSelf()) effects::Show(GameplayEffectType::PokerCardsPickedEffect, view->node.WorldPosition());
  }
  cardSelectOptions.clear();
  OnRuntimesModified();
  ShowCardSelects();
}

// --- Galleries

void PokerCardsUI::UpdateDeckView() {
  ShowOwned(passiveDeckViewList, passiveRuntimes, tabs[SuitsPage]);
  ShowOwned(activeDeckViewList, activeRuntimes, tabs[ArcanaPage]);
}

void PokerCardsUI::PassiveDeckViewSelected(int index) {
  Choose(passiveDeckViewList, index);
  pokerCardsDetail_passive->Set(staticData.GetData(SuitCards().at(static_cast<size_t>(index))));
  pokerCardsDetail_passive->node.Show();
  SuitCardShown.Raise(index);
}

void PokerCardsUI::ActiveDeckViewSelected(int index) {
  const PokerCardsId id = Arcana().at(static_cast<size_t>(index));
  if (isChoosingSkill) {
    if (!Owns(id)) {
      return effects::ShowNotice(GameplayUIEffectType::EndlessCardUnavailableText, GetValue("RunCards/not_owned"));
    }
    if (!AssignedSkill(index)) return;
    SetChoosingSkill(false);
  }
  Choose(activeDeckViewList, index);
  pokerCardsDetail_active->Set(staticData.GetData(id));
}
