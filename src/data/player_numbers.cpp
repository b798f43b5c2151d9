#include "data/player_numbers.h"

#include <algorithm>
#include <stdexcept>

#include "core/constants/game_constants.h"
#include "data/player_data_controller.h"

namespace {

using Data = PlayerRuntimeData;
using Controller = PlayerDataController;
using namespace GameConstants;

// In the order in which the cloud takes them and a restored record announces them.
constexpr PlayerNumber Numbers[] = {
    {&Data::idea, "idea", "idea_count", &Controller::RuntimeIdeaChanged, RewardKind::Idea, IdeaIcon,
     &Controller::RuntimeIdeaIncreased},
    {&Data::stone, "stone", "stone_count", &Controller::RuntimeStoneChanged, RewardKind::Stone, StoneIcon},
    {&Data::gem, "gem", "gem_count", &Controller::RuntimeGemChanged, RewardKind::Gem, GemIcon,
     &Controller::RuntimeGemIncreased},
    {&Data::pizzaSlice, "pizzaSlice", "pizzaSlice_count", &Controller::RuntimePizzaSliceChanged, RewardKind::PizzaSlice,
     PizzaSliceIcon},
    {&Data::bookNeutral, "bookNeutral", "bookNeutral_count", &Controller::RuntimeBookNeutralChanged,
     RewardKind::BookNeutral, BookNeutralIcon},
    {&Data::bookEpic, "bookEpic", "bookEpic_count", &Controller::RuntimeBookEpicChanged, RewardKind::BookEpic,
     BookEpicIcon},
    {&Data::bookLegendary, "bookLegendary", "bookLegendary_count", &Controller::RuntimeBookLegendaryChanged,
     RewardKind::BookLegendary, BookLegendaryIcon},
    {&Data::bookZhuangBi, "bookZhuangBi", "bookZhuangBi_count", &Controller::RuntimeBookZhuangBiChanged,
     RewardKind::BookZhuangBi, BookZhuangBiIcon},
    {&Data::petFood, "petFood", "petFood_count", &Controller::RuntimePetFoodChanged},
    {&Data::tutorialIndex, "tutorialIndex", "tutorial_index"},
    {&Data::bossTicket, "bossTicket", "bossticket_count", &Controller::RuntimeBossTicketChanged, RewardKind::BossTicket,
     BossTicketIcon},
    {.value = &Data::maxEndlessIndex,
     .name = "maxEndlessIndex",
     .key = "max_endless_index",
     .changed = &Controller::RuntimeMaxEndlessIndexChanged,
     .most = 1'000'000},  // Waves are reckoned with. Nobody comes that far.
};
static_assert(std::size(Numbers) * sizeof(int) == sizeof(PlayerNumbers), "Each of PlayerNumbers needs its row here.");

const PlayerNumber& Find(const std::string& what, auto isIt) {
  const auto found = std::ranges::find_if(Numbers, isIt);
  if (found == std::end(Numbers)) throw std::logic_error(what + " has no row among the player's numbers.");
  return *found;
}

}  // namespace

std::span<const PlayerNumber> EachPlayerNumber() { return Numbers; }

const PlayerNumber& NumberOf(int PlayerNumbers::*value) {
  return Find("This", [value](const PlayerNumber& number) { return number.value == value; });
}

const PlayerNumber& NumberOf(RewardKind kind) {
  return Find("The reward " + ToName(kind), [kind](const PlayerNumber& number) { return number.reward == kind; });
}
