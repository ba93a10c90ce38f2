#include <gtest/gtest.h>

#include <vector>

#include "app/ResizeCallbacks.h"
#include "app/ScreenChange.h"
#include "gui/ScreenParameters.h"

namespace {

using irr::core::dimension2du;

TEST(ScreenChange, ComesToRestASecondAfterTheLastChange) {
  ScreenChange change({800, 480});
  EXPECT_FALSE(change.watch({800, 480}, 5));
  EXPECT_FALSE(change.isPending());
  EXPECT_TRUE(change.watch({801, 480}, 10));
  EXPECT_TRUE(change.watch({802, 480}, 10.9));
  EXPECT_FALSE(change.watch({802, 480}, 11.8));
  EXPECT_TRUE(change.isPending());
  EXPECT_FALSE(change.isStable(11.8));
  EXPECT_TRUE(change.isStable(12));
  change.done();
  EXPECT_FALSE(change.watch({802, 480}, 13));
  EXPECT_FALSE(change.isPending());
}

TEST(ResizeCallbacks, HandlesAreReusedInTheOrderInWhichTheyWereFreed) {
  ResizeCallbacks callbacks;
  const auto add = [&] { return callbacks.add([] {}); };
  EXPECT_EQ(add(), 0);
  EXPECT_EQ(add(), 1);
  EXPECT_EQ(add(), 2);
  for (const int handle : {1, 0, 1}) callbacks.remove(handle);  // the second removal has no effect
  EXPECT_EQ(add(), 1);
  EXPECT_EQ(add(), 0);
  EXPECT_EQ(add(), 3);
}

TEST(ResizeCallbacks, MayRemoveThemselvesAndOthersWhileTheyAreCalled) {
  ResizeCallbacks callbacks;
  std::vector<int> called;
  callbacks.add([&, guard = std::vector<int>(100, 1)] {
    callbacks.remove(0);
    callbacks.remove(1);
    called.push_back(guard.back());
  });
  callbacks.add([&] { called.push_back(2); });
  callbacks.add([&] { called.push_back(3); });
  callbacks.callAll();
  EXPECT_EQ(called, (std::vector<int>{1, 3}));
}

TEST(ScreenParameters, FollowTheScreen) {
  const ScreenParameters wide = calculateScreenDependentParams({1920, 1080});
  EXPECT_EQ(wide.recommendedButtonWidth, 182);
  EXPECT_EQ(wide.recommendedButtonHeight, 71);
  EXPECT_EQ(wide.recommendedElementWidth, 546);
  EXPECT_FALSE(wide.portrait);
  EXPECT_TRUE(calculateScreenDependentParams({480, 800}).portrait);
  EXPECT_FALSE(calculateScreenDependentParams({800, 800}).portrait);
}

}  // namespace
