#include "board/inspection/mini_board_panel.h"

#include <algorithm>

#include "board/card/card.h"
#include "board/inspection/character_panel_controller.h"
#include "board/sides/card_player_controller.h"
#include "cards/catalogue/card_identity.h"
#include "core/shell/audio_manager.h"

void MiniBoardCard::UpdateCard() {
  const CardId id = plate->IsReady() ? plate->CardId() : NoCard;
  if (std::exchange(cardId, id) != id) thumbnail->Show(id);
  UpdateHpBar();
}

void MiniBoardCard::UpdateHpBar() const {
  hpSlider->node.SetShown(plate->IsReady());
  if (plate->IsReady()) hpSlider->SetQuietly(plate->Target()->HealthPercent());
}

MiniBoardPanel::MiniBoardPanel(CharacterPanelController& page, CardPlayerController& playerSide)
    : characterPanel(page), side(playerSide) {}

void MiniBoardPanel::Awake() {
  for (Plate* plate : side->PlateController().ActivePlates()) {
    if (MiniBoardCard* mini = CardAt(plate->RowId(), plate->ColumnId())) mini->plate = plate;
  }
  for (const MiniBoardCard& mini : miniBoardCards) {
    if (!mini.plate) mini.HideSlot();
  }
}

MiniBoardCard* MiniBoardPanel::CardAt(int row, int column) {
  const auto found = std::ranges::find_if(
      miniBoardCards, [&](const MiniBoardCard& mini) { return mini.row == row && mini.column == column; });
  return found == miniBoardCards.end() ? nullptr : &*found;
}

void MiniBoardPanel::OnShown() {
  awaitsCard = !selected;
  if (awaitsCard) SelectSomebody();
}

// It opens on somebody who is fighting: a friend if there is one, since friends have more to tell.
void MiniBoardPanel::SelectSomebody() {
  Card* first = nullptr;
  for (const Plate* plate : side->PlateController().ActivePlates()) {
    if (!plate->IsReady()) continue;
    if (CardIdentity::IsFriend(plate->CardId())) return Select(*plate->Target());
    if (!first) first = plate->Target();
  }
  if (first) Select(*first);
}

// A chosen card that falls takes both marks with it.
void MiniBoardPanel::Update(float) {
  if (awaitsCard) SelectSomebody();
  for (MiniBoardCard& mini : miniBoardCards) {
    if (!mini.plate) continue;
    mini.UpdateCard();
    ShowSelected(mini);
    HighlightTargetBuff(mini);
  }
}

void MiniBoardPanel::ShowSelected(const MiniBoardCard& mini) const {
  mini.thumbnail->ring->SetShown(selected && mini.plate->Target() == selected.Get());
}

void MiniBoardPanel::HighlightTargetBuff(const MiniBoardCard& mini) const {
  Card* chosen = selected.Get();
  const bool isOther = chosen && mini.plate->Target() != chosen;
  mini.highlight->SetShown(isOther && std::ranges::count(chosen->BuffHandler().AffectedPlates(), mini.plate.Get()) > 0);
}

void MiniBoardPanel::ShowCardDetail(int row, int column) {
  const MiniBoardCard* mini = CardAt(row, column);
  if (!mini || !mini->plate || !mini->plate->IsReady()) return;
  AudioManager::PlayAudio(AudioId::SFX_GenericCardClick);
  Select(*mini->plate->Target());
}

void MiniBoardPanel::Select(Card& card) {
  selected = &card;
  awaitsCard = false;
  characterPanel->ShowCardDetail(card);
}

void MiniBoardPanel::DeHighlightAll() { selected = nullptr; }
