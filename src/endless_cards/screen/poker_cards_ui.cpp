// The cards that the run owns, and how they are saved with it.

#include "endless_cards/screen/poker_cards_ui.h"

#include <algorithm>

#include "core/constants/game_constant_data.h"
#include "core/shell/app_debug.h"
#include "data/player.h"
#include "endless_cards/poker_cards_data.h"
#include "engine/base/format.h"
#include "modes/endless/endless_gameplay.h"
#include "modes/hud/battle_sheet.h"

using namespace PokerCardsConstant;

namespace {

std::vector<PokerCardsId> KnownCards(std::vector<PokerCardsId> saved) {
  std::erase_if(saved, [](PokerCardsId id) {
    if (!IsCard(id))
      AppDebug::LogWarning(
          Format("The saved run holds the endless card {0}, which does not exist: skipped", ToInt(id)));
    return !IsCard(id);
  });
  return saved;
}

}  // namespace

PokerCardsUI::PokerCardsUI(EndlessGameplay& run, BattleSheet& itsSheet)
    : draw(SO_PokerCardsStaticData::Instance().cardSelectMaxCount),
      staticData(SO_PokerCardsStaticData::Instance()),
      endlessGameplay(run),
      sheet(itsSheet) {}

void PokerCardsUI::Start() {
  endlessGameplay->KeepWithRun(RunFeature::PokerCards, {.save = [this] { return GetRawData().ToJson(); },
                                                        .restore = [this](const std::string& json) { Restore(json); }});
  endlessGameplay->PrestigeActivated.Add(Bind(*this, &PokerCardsUI::OnPrestigeActivated));
  endlessGameplay->CurrentShareLevelChanged.Add(Bind(*this, &PokerCardsUI::UpdateCardSelectsLeft));
  Player().RuntimeMaxEndlessIndexChanged.Add(Bind(*this, &PokerCardsUI::ShowOpener));
  ShowOpener();
  OnRuntimesModified();
  StartRoutine(UpdateRoutine());
}

int PokerCardsUI::CardSelectsLeft() const {
  if (debugCardSelectsLeft) return 1;
  const auto taken = static_cast<int>(passiveRuntimes.size() + activeRuntimes.size());
  const auto all = static_cast<int>(SuitCards().size() + (IsActiveCardsAvailable() ? Arcana().size() : 0));
  // A long run has earned more picks than there are cards.
  return std::max(0, std::min(endlessGameplay->CurrentShareLevel() / staticData.playerLevelPerSelect, all) - taken);
}

bool PokerCardsUI::IsActiveCardsAvailable() const {
  return Player().Data().maxEndlessIndex >= GameConstantData::PokerCardsActiveCardsMinIndex;
}

double PokerCardsUI::GetDamageBonusFromCards() const {
  using enum PokerCardsId;
  double factor = 1;
  for (const PokerCardsId five : {ClubFive, DiamondFive, HeartFive, SpadeFive}) {
    if (const auto* card = passiveRuntimes.Find(five)) factor *= 1 + (*card)->GetValue() / 100;
  }
  return factor;
}

void PokerCardsUI::AddToRuntimeAndApply(PokerCardsId id) {
  if (Owns(id)) return;
  std::unique_ptr<PokerCardsRuntime> made = EnumToClass(id);
  PokerCardsRuntime& effect = *made;
  effect.InitData(staticData.GetData(id).values).Init(*this);
  // Owned before it is applied: some count the owned cards.
  (IsArcanum(id) ? activeRuntimes : passiveRuntimes)[id] = std::move(made);
  if (IsSuitCard(id)) effect.Apply();
}

void PokerCardsUI::OnRuntimesModified() {
  UpdateDeckView();
  UpdateCardSelectsLeft();
  refActiveSkillPanel->SetShown(!activeRuntimes.empty());
  for (const auto& [id, effect] : passiveRuntimes) effect->RuntimesModified();
}

void PokerCardsUI::ClearActiveRuntimes() {
  for (const auto& [id, effect] : passiveRuntimes) effect->Remove();
  passiveRuntimes.Clear();
}

// --- Saving

PokerCardsRawData PokerCardsUI::GetRawData() const {
  PokerCardsRawData data{.currentPicks = cardSelectOptions, .currentSkillDtavString = skillDTAV};
  for (const auto& [id, effect] : passiveRuntimes) data.currentCards.push_back(id);
  for (const auto& [id, effect] : activeRuntimes) data.currentCards.push_back(id);
  for (int slot = 0; slot < SlotCount(); ++slot) data.currentSkills.push_back(SkillIn(slot));
  return data;
}

void PokerCardsUI::SetWithRawData(const PokerCardsRawData& data) {
  ClearActiveRuntimes();
  for (const PokerCardsId id : KnownCards(data.currentCards)) AddToRuntimeAndApply(id);
  cardSelectOptions = KnownCards(data.currentPicks);
  cardSelectOptions.resize(std::min(cardSelectOptions.size(), cardSelectList.size()));
  RestoreSlots(data);
  OnRuntimesModified();
}

void PokerCardsUI::Restore(const std::string& json) {
  if (const auto data = PokerCardsRawData::FromJson(json)) return SetWithRawData(*data);
  AppDebug::LogWarning("The endless cards of the saved run cannot be read: their picks are given back");
}
