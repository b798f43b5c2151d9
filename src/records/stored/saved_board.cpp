#include "records/stored/saved_board.h"

#include <nlohmann/json.hpp>

#include "records/stored/json_depth.h"

using Json = nlohmann::ordered_json;

std::string BoardData::ToJson() const {
  Json json;
  json["cardsInHand"] = Json::array();
  for (const CardId id : cardsInHand) json["cardsInHand"].push_back(ToInt(id));
  json["plateData"] = Json::array();
  for (const PlateData& plate : plateData) {
    Json& saved = json["plateData"].emplace_back();
    saved = {{"cardId", ToInt(plate.cardId)},
             {"rowId", plate.rowId},
             {"colId", plate.colId},
             {"healthPercent", plate.healthPercent}};
    if (plate.strength != 1) saved["strength"] = plate.strength;
    if (plate.passiveLevel != 0) saved["passiveLevel"] = plate.passiveLevel;
  }
  return json.dump();
}

std::optional<BoardData> BoardData::FromJson(const std::string& text) {
  if (IsNestedTooDeeply(text)) return std::nullopt;
  try {
    const Json json = Json::parse(text);
    BoardData board;
    for (const Json& id : json.at("cardsInHand")) board.cardsInHand.push_back(static_cast<CardId>(id.get<int>()));
    for (const Json& plate : json.at("plateData")) {
      board.plateData.push_back({static_cast<CardId>(plate.at("cardId").get<int>()), plate.at("rowId").get<int>(),
                                 plate.at("colId").get<int>(), plate.at("healthPercent").get<float>(),
                                 plate.value("strength", 1.0), plate.value("passiveLevel", 0)});
    }
    return board;
  } catch (const Json::exception&) {
    return std::nullopt;
  }
}
