/*
 * Checks that using a Ref that is empty or has lost its object ends the program with the type's
 * name.
 */
#include "engine/base/ref.h"

#include <gtest/gtest.h>

#include <memory>

namespace {

struct Spoon : Referable {
  int length = 12;
};

TEST(Ref, AnEmptyOneThatIsUsedNamesItsType) {
  EXPECT_DEATH(Ref<Spoon>()->length = 1, "Ref<.*Spoon> is used but was never filled");
  auto spoon = std::make_unique<Spoon>();
  const Ref<Spoon> kept(*spoon);
  EXPECT_EQ(kept->length, 12);
  // The Ref does not own the spoon, so this frees it.
  spoon.reset();
  EXPECT_DEATH(kept->length = 1, "Ref<.*Spoon> is used although its object is gone");
}

}  // namespace
