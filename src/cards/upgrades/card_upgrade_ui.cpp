#include "cards/upgrades/card_upgrade_ui.h"

#include <algorithm>

#include "cards/upgrades/card_upgrading.h"
#include "core/shell/audio_manager.h"
#include "data/player_data_controller.h"
#include "engine/scene/node.h"

void CardUpgradeUI::Awake() {
  PlayerDataController& player = *PlayerDataController::Instance();
  for (Event<int>* balance :
       {&player.RuntimeGemChanged, &player.RuntimeBookNeutralChanged, &player.RuntimeBookEpicChanged,
        &player.RuntimeBookLegendaryChanged, &player.RuntimeBookZhuangBiChanged}) {
    balance->Add(Bind(*this, &CardUpgradeUI::Notice));
  }
  player.RuntimeCardsDictChanged.Add(Bind(*this, &CardUpgradeUI::Notice));
}

void CardUpgradeUI::OnHidden() {
  page.current = 0;
  shown = CardId::Undefined;
}

CardId CardUpgradeUI::CardAt(int cell) const {
  const std::vector<CardId>& cards = CardUpgrading::Cards();
  const size_t place = page.First() + static_cast<size_t>(cell);
  return place < cards.size() ? cards[place] : CardId::Undefined;
}

void CardUpgradeUI::MovePageId(int pages) {
  if (!page.Turn(pages, CardUpgrading::Cards().size())) return;
  shown = CardId::Undefined;
  Changed.Raise();
}

void CardUpgradeUI::OnThumbClicked(int cell) {
  const CardId id = CardAt(cell);
  if (id == CardId::Undefined || PlayerDataController::Instance()->CardOwnCount(id) <= 0) return;
  if (id != shown) return ShowCard(id);
  shown = CardId::Undefined;
  Changed.Raise();
}

void CardUpgradeUI::ShowCard(CardId id) {
  AudioManager::PlayAudio(AudioId::SFX_GenericCardClick);
  const std::vector<CardId>& cards = CardUpgrading::Cards();
  const auto place = std::ranges::find(cards, id) - cards.begin();
  page.current = static_cast<int>(place) / page.perPage;
  shown = id;
  Changed.Raise();
}

void CardUpgradeUI::UpgradeThis() {
  if (!CardUpgrading::Raise(shown)) return;
  AudioManager::PlayAudio(AudioId::SFX_UpgradeArtifact);
  Changed.Raise();
  LeveledUp.Raise(shown);
}

void CardUpgradeUI::SkillUpgradeClicked(int option) {
  if (CardUpgrading::PlacePoint(shown, option)) Changed.Raise();
}

void CardUpgradeUI::ResetThisCardSkillUpgrade() {
  if (CardUpgrading::ResetPoints(shown)) Changed.Raise();
}
