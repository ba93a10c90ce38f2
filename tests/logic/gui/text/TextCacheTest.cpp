/*
 * Checks that the text cache lays a text out once, keeps it while it is in use and forgets it
 * afterwards.
 */
#include <gtest/gtest.h>

#include "gui/text/TextCache.h"

namespace {

class TextCacheTest : public testing::Test {
 protected:
  // Draws the text. True if it had to be laid out for that.
  bool isLaidOutFor(const std::wstring& text) {
    bool laidOut = false;
    // The cache calls the function only if it has no layout for this key.
    cache.get({text, false, 0, 4, 0, irr::video::EMT_SOLID},
              [&](TextCache::LaidOutText&) { laidOut = true; });
    return laidOut;
  }

  TextCache cache;
};

TEST_F(TextCacheTest, LaysOutATextOnceWhileItStaysOnTheScreen) {
  EXPECT_TRUE(isLaidOutFor(L"stays"));
  EXPECT_TRUE(isLaidOutFor(L"goes"));
  for (int number = 0; number < 100'000; ++number) {
    isLaidOutFor(std::to_wstring(number));
    // Asking in each round keeps this text in use, while the others age.
    ASSERT_FALSE(isLaidOutFor(L"stays"));
  }
  EXPECT_TRUE(isLaidOutFor(L"goes")) << "what nobody draws any more takes no memory";
}

}  // namespace
