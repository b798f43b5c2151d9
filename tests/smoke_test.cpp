#include <gtest/gtest.h>
#include "engine/geometry.h"
TEST(Geometry, ARectangleOwnsItsUpperLeftEdgeOnly) {
  const Rect rect{10, 10, 5, 5};
  EXPECT_TRUE(rect.Contains({10, 10}));
  EXPECT_FALSE(rect.Contains({15, 10}));
}
