/*
 * Follows the reference count of one object through copying, moving and assigning, up to its
 * deletion, which the object reports through a flag of the test.
 */
#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/Ref.h"

namespace {

struct Counted : irr::IReferenceCounted {
  explicit Counted(bool& deleted) : deleted(deleted) {}
  ~Counted() override { deleted = true; }
  bool& deleted;
};

TEST(Ref, KeepsTheObjectAsLongAsSomebodyHoldsIt) {
  bool deleted = false;
  auto first = engine::Ref<Counted>::adopt(new Counted(deleted));
  EXPECT_EQ(first->getReferenceCount(), 1);
  {
    auto second = first;
    auto moved = std::move(first);
    EXPECT_FALSE(first);
    // Two and not three, since moving hands the reference over without counting.
    EXPECT_EQ(second->getReferenceCount(), 2);
    first = second;
    EXPECT_EQ(second->getReferenceCount(), 3);
  }
  // Both inner references are gone, but the one assigned back to first remains.
  EXPECT_FALSE(deleted);
  first = {};
  EXPECT_TRUE(deleted);
}

}  // namespace
