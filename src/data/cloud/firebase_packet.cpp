/*
 * Builds the JSON that cloud functions take from the parts of the player's record. ListOf walks a
 * container and hands each entry to one of the small converters Texts, Count or Index, or to a
 * lambda where a type needs its own shape. Overloads of Convert choose by type, and nothing here
 * changes its input.
 */
#include "data/cloud/firebase_packet.h"

#include <nlohmann/json.hpp>

#include "records/stored/text_record.h"

namespace {

CloudValue ListOf(const auto& entries, auto convert) {
  // Starting from array() keeps an empty container an empty list; a plain CloudValue would go out
  // as null.
  CloudValue list = CloudValue::array();
  for (const auto& entry : entries) list.push_back(convert(entry));
  return list;
}

// Sends each field as text, numbers included, under its stored name.
constexpr auto Texts = [](const auto& record) {
  CloudValue map = CloudValue::object();
  for (const auto& [name, text] : ToFields(record)) map[name] = text;
  return map;
};

// Three copies of card 12 become {"id": 12, "count": 3}.
constexpr auto Count = [](const auto& entry) -> CloudValue {
  return {{"id", ToInt(entry.first)}, {"count", entry.second}};
};

constexpr auto Index = [](const auto& entry) -> CloudValue {
  return {{"id", ToInt(entry.first)}, {"index", entry.second.index}};
};

}  // namespace

namespace FirebasePacket {

CloudValue Convert(const OrderedMap<CardId, int>& copies) { return ListOf(copies, Count); }
CloudValue Convert(const OrderedMap<ArtifactId, int>& levels) { return ListOf(levels, Count); }
CloudValue Convert(const OrderedMap<TapChallengeUpgradeType, int>& levels) { return ListOf(levels, Count); }
CloudValue Convert(const OrderedMap<ChallengeId, ChallengeProgress>& progress) { return ListOf(progress, Index); }
CloudValue Convert(const OrderedMap<CardPackId, CardPackProgress>& progress) { return ListOf(progress, Index); }
CloudValue Convert(const OrderedMap<TutorialShownLockId, TutorialShownLock>& locks) { return ListOf(locks, Index); }
CloudValue Convert(const std::vector<BattleChestRuntime>& chests) { return ListOf(chests, Texts); }
CloudValue Convert(const std::vector<HeroesChallengeChapterRunData>& chapters) { return ListOf(chapters, Texts); }
CloudValue Convert(const std::vector<PetData>& pets) { return ListOf(pets, Texts); }
CloudValue Convert(const CareerStatsData& stats) { return Texts(stats); }
CloudValue Convert(const DailyMissionStreakRuntime& streak) { return Texts(streak); }

// A map keyed by the id as text, not a list: card 12 goes under "12". The id stands inside as
// well, because the way down takes it from there.
CloudValue Convert(const OrderedMap<CardId, CardUpgradePoint>& upgrades) {
  const auto slot = [](int option) -> CloudValue { return {{"index", option}}; };
  CloudValue map = CloudValue::object();
  for (const auto& [id, record] : upgrades) {
    map[ToText(ToInt(id))] = {{"id", ToInt(id)}, {"level", record.level}, {"indexes", ListOf(record.indexes, slot)}};
  }
  return map;
}

CloudValue Convert(const OrderedMap<DateTimeAndValueEnum, DateTimeAndValueClass>& stamps) {
  return ListOf(stamps, [](const auto& entry) -> CloudValue {
    const DateTimeAndValueClass& stamp = entry.second;
    // The id comes from the stamp itself, not from its key in the map, so the two have to agree.
    return {{"id", ToInt(stamp.id)},
            {"time", PackDateTime(stamp.time)},
            {"value", stamp.value},
            {"extraSaveString", stamp.extraSaveString}};
  });
}

CloudValue Convert(const PlayerBound& bounds) {
  CloudValue map = CloudValue::object();
  PlayerBound::ForEach(bounds, [&](const DailyBoundCount& bound) { map[bound.Key()] = Texts(bound); });
  return map;
}

CloudValue ConvertDeck(const std::vector<Deck>& decks) {
  // Decks and their cards keep their order; an empty deck stays as an empty list and holds its
  // place.
  return ListOf(decks, [](const Deck& deck) { return ListOf(deck, [](CardId id) { return ToInt(id); }); });
}

CloudValue ConvertMissionRuntimeList(const MissionList& missions) {
  // The list must hold no null pointers, as each is followed here.
  return ListOf(missions, [](const auto& mission) { return Texts(*mission); });
}

CloudValue ConvertDefenseBoard(const std::vector<DefenseBoardInstance>& board) {
  return ListOf(board, [](const DefenseBoardInstance& card) -> CloudValue {
    // Here ids and positions go as text, unlike the numbers in a deck.
    return {{"cardid", ToText(ToInt(card.cardId))}, {"col", ToText(card.col)}, {"row", ToText(card.row)}};
  });
}

}  // namespace FirebasePacket

CloudValue CreateDefaultPlayerPacket::FunctionData(const std::string& playerId, const std::string& playerName) {
  return {{"playerid", playerId}, {"playername", playerName}};
}
