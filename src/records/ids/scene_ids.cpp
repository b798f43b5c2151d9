#include "records/ids/scene_ids.h"

#include "engine/base/map.h"

const Map<std::string_view, int>& SceneId::IntPair() {
  static const Map<std::string_view, int> numbers = {{Title, 0},         {Deck, 1},         {Endless, 2},
                                                     {BossChallenge, 3}, {TapChallenge, 4}, {ArenaBattle, 5},
                                                     {DraftChallenge, 6}};
  return numbers;
}
