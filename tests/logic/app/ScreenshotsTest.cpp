#include <gtest/gtest.h>

#include "app/Screenshots.h"
#include "support/TempFolder.h"

namespace {

TEST(Screenshots, NeverTakeTheNameOfAnOlderOne) {
  TempFolder folder;
  EXPECT_EQ(nextScreenshotPath(folder.path().string()), folder / "1.png");
  for (const char* name : {"2.png", "3.png"}) writeFile(folder / name, "");  // the pilot deleted the first
  EXPECT_EQ(nextScreenshotPath(folder.path().string()), folder / "4.png");
}

}  // namespace
