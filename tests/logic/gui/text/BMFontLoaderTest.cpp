/*
 * Writes small font descriptions to files and loads them through the font manager, to check what
 * the loader reads from them and when it refuses them. The first test mixes unusual spellings into
 * one valid file; the second starts from the smallest file that loads and spoils it in one way at
 * a time.
 */
#include <gtest/gtest.h>

#include "gui/text/BMFontLoader.h"
#include "support/Devices.h"
#include "support/TinyFont.h"

namespace {

class BMFontLoaderTest : public testing::Test {
 protected:
  const engine::Ref<irr::IrrlichtDevice> device = createNullDevice();
  TinyFont tiny{device.get()};

  FlexibleFont* load(const std::string& content) {
    // The manager gives back the font it already has for a path, so each content needs a file name
    // of its own.
    static int number = 0;
    return tiny.getManager().getFont(tiny.write(std::to_string(number++) + ".fnt", content).c_str());
  }
};

TEST_F(BMFontLoaderTest, ReadsFilesAsOthersWriteThem) {
  FlexibleFont* font = load(
      "info face=\"Two Words\n and a line\" size=16\r\n"
      "\r\n"
      "common\tlineHeight=20   base=18 scaleW=256\r\n"
      "chars\n"  // a tag alone must not swallow the next line
      "page id=0 file=\"page.png\"\n"
      "char id=32 x=0 y=0 width=0 height=0 xoffset=0 yoffset=0 xadvance=99999999999\n"
      "char id=65 x=1 y=1 width=1 height=1 xoffset=1 yoffset=1 xadvance=1\n"
      "char id=65 x=2 y=4 width=10 height=12 xoffset=\"-2\" yoffset=3 xadvance=9 page=0 chnl=15\n"
      "kerning first=65 second=66 amount=-7\n"
      "kerning first=65 second=66 amount=+3");
  ASSERT_TRUE(font);
  const IFontLoader::Font& data = font->getFontDefinition();
  EXPECT_EQ(data.size, 16u);
  EXPECT_EQ(data.lineHeight, 20u);
  EXPECT_EQ(data.base, 18u);
  // A number too large for 32 bits ends at the largest value, 2^32 - 1, instead of wrapping round.
  EXPECT_EQ(data.characters.at(' ').xadvance, 4294967295u);
  const IFontLoader::FontCharacter& glyph = data.characters.at('A');
  // The later of two entries for the same character counts: 10 wide, not 1. Numbers may stand in
  // quotes, as the offset of -2 does.
  EXPECT_EQ(glyph.width, 10u);
  EXPECT_EQ(glyph.xoffset, -2);
  EXPECT_EQ(glyph.xadvance, 9u);
  // Kerning is kept under the two characters as a string, here 65 and 66. Again the later entry
  // wins, and its plus sign is accepted.
  EXPECT_EQ(data.kerning.at(L"AB"), 3);
}

TEST_F(BMFontLoaderTest, RefusesAFileThatIsNoUsableFont) {
  const std::string page = "page id=0 file=page.png\n";
  const std::string space = "char id=32 x=0 y=0 width=0 height=0 xoffset=0 yoffset=0 xadvance=9\n";
  // Page and space together are enough, so the refusals below come from what each content lacks.
  ASSERT_TRUE(load(page + space));
  EXPECT_FALSE(load(""));
  EXPECT_FALSE(load(space)) << "no page";
  EXPECT_FALSE(load("page id=0 file=missing.png\n" + space)) << "no picture";
  EXPECT_FALSE(load(page + "char id=65 x=0 y=0 width=0 height=0 xoffset=0 yoffset=0 xadvance=9\n"))
      << "no space";
  EXPECT_FALSE(load(page + space + "char id=65 x=0 y=0\n")) << "an attribute is missing";
}

}  // namespace
