#include "cards/upgrades/card_upgrade_ui.h"

#include <algorithm>

#include "cards/catalogue/card_texts.h"
#include "cards/upgrades/card_upgrade_item.h"
#include "cards/upgrades/card_upgrading.h"
#include "core/dialogs/click_guard.h"
#include "core/dialogs/standard_ui.h"
#include "core/dialogs/text_popup.h"
#include "core/shell/audio_manager.h"
#include "core/texts/wx_localization.h"
#include "data/player.h"
#include "engine/base/format.h"

void CardUpgradeUI::Awake() {
  PlayerDataController& player = Player();
  for (Event<int>* balance :
       {&player.RuntimeGemChanged, &player.RuntimeBookNeutralChanged, &player.RuntimeBookEpicChanged,
        &player.RuntimeBookLegendaryChanged, &player.RuntimeBookZhuangBiChanged}) {
    balance->Add(Bind(*this, &CardUpgradeUI::Refresh));
  }
  player.RuntimeCardsDictChanged.Add(Bind(*this, &CardUpgradeUI::Refresh));
}

// Its tab may be marked for a card on any of its pages.
void CardUpgradeUI::OnShown() {
  const std::vector<CardId>& cards = CardUpgrading::Cards();
  const auto canBeRaised = [](CardId id) { return CardUpgrading::PriceOf(id).IsAffordable(); };
  const auto first = std::ranges::find_if(cards, canBeRaised);
  if (first != cards.end()) page.current = static_cast<int>(first - cards.begin()) / page.perPage;
  Refresh();
}

void CardUpgradeUI::OnHidden() {
  ResetPageId();
  shown = NoCard;
  suiSkillUpgrade->OnClosed();  // A page on its way out can still be pressed.
}

void CardUpgradeUI::Refresh() {
  for (size_t cell = 0; cell < cardUpgradeList.size(); ++cell) {
    CardUpgradeItem& item = *cardUpgradeList[cell];
    const CardId id = CardAt(static_cast<int>(cell));
    if (id == NoCard) {
      item.Empty();
    } else {
      item.Init(id);
    }
    item.SetSelection(id == shown);
  }
  pageArrows.Show(page, CardUpgrading::Cards().size());
  Changed.Raise();
}

CardId CardUpgradeUI::CardAt(int cell) const {
  const std::vector<CardId>& cards = CardUpgrading::Cards();
  const size_t place = page.First() + static_cast<size_t>(cell);
  return place < cards.size() ? cards[place] : NoCard;
}

void CardUpgradeUI::MovePageId(int pages) {
  if (page.Turn(pages, CardUpgrading::Cards().size())) HideCurrentUpgradeDetails();
}

void CardUpgradeUI::OnThumbClicked(int cell) {
  const CardId id = CardAt(cell);
  if (id == NoCard || Player().CardOwnCount(id) <= 0) return;
  if (id != shown) {
    ShowCard(id);
    return SwallowLateClicks(node.WorldBox());  // The second half of a double click would close it again.
  }
  AudioManager::PlayAudio(AudioId::SFX_GenericClosePress);
  HideCurrentUpgradeDetails();
}

void CardUpgradeUI::HideCurrentUpgradeDetails() {
  shown = NoCard;
  Refresh();
}

void CardUpgradeUI::ShowCard(CardId id) {
  AudioManager::PlayAudio(AudioId::SFX_GenericCardClick);
  const std::vector<CardId>& cards = CardUpgrading::Cards();
  const auto place = std::ranges::find(cards, id) - cards.begin();
  page.current = static_cast<int>(place) / page.perPage;
  shown = id;
  Refresh();
}

void CardUpgradeUI::UpgradeThis() {
  if (!CardUpgrading::Raise(shown)) return;
  AudioManager::PlayAudio(AudioId::SFX_UpgradeArtifact);
  Refresh();
  LeveledUp.Raise(shown);
}

void CardUpgradeUI::ShowSkillMenu() { suiSkillUpgrade->OnOpened(); }

void CardUpgradeUI::SkillUpgradeClicked(int option) {
  if (CardUpgrading::PlacePoint(shown, option)) Refresh();
}

void CardUpgradeUI::AskToResetSkillPoints() {
  const std::string question = Format(WxLocalization::GetValue("Generic/g_ask_reset_points"),
                                      CardTexts::GetTranslatedName(shown), CardUpgrading::ResetPrice(shown));
  TextPopup::Instance()->DoText(question, Bind(*this, &CardUpgradeUI::ResetThisCardSkillUpgrade));
}

void CardUpgradeUI::ResetThisCardSkillUpgrade() {
  if (CardUpgrading::ResetPoints(shown)) Refresh();
}
