/*
 * Checks that the font manager keeps one font for each path until it is removed, and that it gives
 * null for files it can't use.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "gui/text/FlexibleFontManager.h"
#include "support/Devices.h"
#include "support/TinyFont.h"

namespace {

TEST(FlexibleFontManager, LoadsEachNameOnceUntilItsFontIsRemoved) {
  const auto device = createNullDevice();
  TinyFont tiny(device.get());
  FlexibleFontManager& manager = tiny.getManager();
  // The ending in capitals shows that its case doesn't matter.
  const std::string path = tiny.write("font.FNT", TinyFont::description);

  FlexibleFont* first = manager.getFont(path.c_str());
  ASSERT_TRUE(first);
  EXPECT_EQ(manager.getFont(path.c_str()), first);

  manager.removeFont(first);
  // The manager's reference passes to the caller, who has to release it. Holding it here also
  // keeps the address in use, so the font loaded next can't be mistaken for this one.
  const auto removed = engine::Ref<FlexibleFont>::adopt(first);
  EXPECT_EQ(removed->getReferenceCount(), 1);
  EXPECT_NE(manager.getFont(path.c_str()), first);
}

TEST(FlexibleFontManager, HasNoFontForOtherFiles) {
  const auto device = createNullDevice();
  TinyFont tiny(device.get());
  EXPECT_FALSE(tiny.getManager().getFont("missing.fnt"));
  EXPECT_FALSE(tiny.getManager().getFont(tiny.write("font.txt", TinyFont::description).c_str()));
  EXPECT_FALSE(tiny.getManager().getFont(tiny.write("fnt", TinyFont::description).c_str()));
  // A folder whose name ends like a font's must be refused too.
  const std::string folder = tiny.write("file", "") + ".fnt";
  std::filesystem::create_directory(folder);
  EXPECT_FALSE(tiny.getManager().getFont(folder.c_str()));
}

}  // namespace
