#include "board/inspection/mini_board_panel.h"

#include <algorithm>

#include "board/inspection/character_panel_controller.h"
#include "board/sides/card_player_controller.h"
#include "cards/catalogue/card_identity.h"
#include "core/shell/audio_manager.h"

MiniBoardPanel::MiniBoardPanel(CharacterPanelController& page, CardPlayerController& playerSide)
    : characterPanel(page), side(playerSide) {}

void MiniBoardPanel::Awake() {
  for (Plate* plate : side->PlateController().ActivePlates()) {
    if (MiniBoardCard* mini = CardAt(plate->RowId(), plate->ColumnId())) mini->plate = plate;
  }
  for (const MiniBoardCard& mini : miniBoardCards) mini.thumbnail->node.SetShown(static_cast<bool>(mini.plate));
}

MiniBoardCard* MiniBoardPanel::CardAt(int row, int column) {
  const auto found = std::ranges::find_if(
      miniBoardCards, [&](const MiniBoardCard& mini) { return mini.row == row && mini.column == column; });
  return found == miniBoardCards.end() ? nullptr : &*found;
}

// It opens on somebody who is fighting: a friend if there is one, since friends have more to tell.
void MiniBoardPanel::OnShown() {
  if (selected) return;
  Card* first = nullptr;
  for (const Plate* plate : side->PlateController().ActivePlates()) {
    if (!plate->IsReady()) continue;
    if (CardIdentity::IsFriend(plate->CardId())) return Select(*plate->Target());
    if (!first) first = plate->Target();
  }
  if (first) Select(*first);
}

void MiniBoardPanel::Update(float) {
  for (MiniBoardCard& mini : miniBoardCards) {
    if (mini.plate) Refresh(mini);
  }
}

void MiniBoardPanel::Refresh(MiniBoardCard& mini) const {
  const Plate& plate = *mini.plate;
  const bool isReady = plate.IsReady();
  const CardId id = isReady ? plate.CardId() : CardId::Undefined;
  if (std::exchange(mini.cardId, id) != id) mini.thumbnail->Show(id);
  mini.hpSlider->node.SetShown(isReady);
  if (isReady) mini.hpSlider->SetQuietly(plate.Target()->HealthPercent());

  // A card that falls takes both marks with it.
  Card* chosen = selected.Get();
  const bool isChosen = chosen && plate.Target() == chosen;
  mini.thumbnail->ring->SetShown(isChosen);
  mini.highlight->SetShown(chosen && !isChosen &&
                           std::ranges::count(chosen->BuffHandler().AffectedPlates(), &plate) > 0);
}

void MiniBoardPanel::ShowCardDetail(int row, int column) {
  const MiniBoardCard* mini = CardAt(row, column);
  if (!mini || !mini->plate || !mini->plate->IsReady()) return;
  AudioManager::PlayAudio(AudioId::SFX_GenericCardClick);
  Select(*mini->plate->Target());
}

void MiniBoardPanel::Select(Card& card) {
  selected = &card;
  characterPanel->ShowCardDetail(card);
}

void MiniBoardPanel::DeHighlightAll() { selected = nullptr; }
