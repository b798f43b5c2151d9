#include "scenes/endless/mini_board.h"

#include <algorithm>

#include "board/sides/hand_controller.h"
#include "core/shell/audio_manager.h"
#include "modes/battle/gameplay_pve.h"
#include "scenes/parts/controls.h"

namespace {

constexpr float Size = 46;
constexpr Vec2 First{51, 420}, Step{96, 53};
constexpr Colour LeafRing{0x4DF5FF};  // On the sun's colour.

}  // namespace

void MiniBoardPanel::Awake() {
  for (Plate* plate : GameplayPVE::Instance()->Parts().hand->PlateController().ActivePlates())
    cards.push_back(AddCard(*plate));
}

MiniBoardPanel::MiniBoardCard MiniBoardPanel::AddCard(Plate& plate) {
  const Vec2 at = First + Vec2{static_cast<float>(plate.ColumnId()), static_cast<float>(plate.RowId())} * Step;
  CardThumbnail& thumbnail = parts::Thumbnail(node, at, Size);
  Button& button = thumbnail.node.Add<Button>();
  button.Clicked.Add(Bind(*this, &MiniBoardPanel::Choose, plate.Id()));
  Image& reached = *parts::Ring(thumbnail.node).Get<Image>();
  reached.look.tint = LeafRing;
  Slider& health = parts::Bar(thumbnail.node, {.at = {5, 32}, .size = {36, 11}});
  MiniBoardCard card{plate, thumbnail, health, reached};
  thumbnail.emptyFrame = "ui/thumb/free";
  thumbnail.Show(card.shown);
  return card;
}

void MiniBoardPanel::Update(float) {
  for (MiniBoardCard& card : cards) Refresh(card);
}

void MiniBoardPanel::Refresh(MiniBoardCard& mini) const {
  const Plate& plate = *mini.plate;
  const bool isReady = plate.IsReady();
  const CardId id = isReady ? plate.CardId() : CardId::Undefined;
  if (std::exchange(mini.shown, id) != id) mini.thumbnail.Show(id);
  mini.health.node.SetShown(isReady);
  if (isReady) mini.health.SetQuietly(plate.Target()->HealthPercent());

  // A card that falls takes both marks with it.
  Card* chosen = selected.Get();
  const bool isChosen = chosen && plate.Target() == chosen;
  mini.thumbnail.ring->SetShown(isChosen);
  mini.reached.node.SetShown(chosen && !isChosen &&
                             std::ranges::count(chosen->BuffHandler().AffectedPlates(), &plate) > 0);
}

void MiniBoardPanel::Choose(int plateId) {
  const Plate& plate = *cards[static_cast<size_t>(plateId)].plate;
  if (!plate.IsReady()) return;
  AudioManager::Play(AudioId::SFX_GenericCardClick);
  selected = plate.Target();
  details->LoadCardInfo(*plate.Target());
}

void MiniBoardPanel::ForgetChoice() { selected = nullptr; }
