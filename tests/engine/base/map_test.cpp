/*
 * Checks that a map is searched by key and by value, and that a value can stand in it once.
 */
#include "engine/base/map.h"

#include <gtest/gtest.h>

#include "records/ids/scene_ids.h"

namespace {

TEST(Map, IsReadInBothDirectionsAndRefusesDoubles) {
  Map<std::string_view, int> scenes = SceneId::IntPair();
  EXPECT_EQ(scenes.GetKey(2), SceneId::Endless);
  EXPECT_THROW(scenes.Add("another", 2), std::invalid_argument);
  // The refused pair left nothing behind, not even its key.
  EXPECT_FALSE(scenes.HasKey("another"));
  scenes.RemoveOnValue(2);
  EXPECT_THROW(scenes.GetValue(SceneId::Endless), std::out_of_range);
  EXPECT_EQ(scenes.GetValue(SceneId::ArenaBattle), 5);
}

}  // namespace
