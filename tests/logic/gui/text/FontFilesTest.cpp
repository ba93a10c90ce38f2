/*
 * Loads the fonts that are listed in the built media folder, and checks that they have the special
 * letters and digits of equal width.
 */
#include <gtest/gtest.h>

#include "core/ini/IniFile.h"
#include "gui/text/BMFontLoader.h"
#include "gui/text/FlexibleFont.h"
#include "support/Devices.h"
#include "support/Paths.h"

namespace {

TEST(FontFiles, HaveTheLettersThatThePilotReads) {
  const auto device = createNullDevice();
  const auto manager = engine::Ref<FlexibleFontManager>::adopt(new FlexibleFontManager(device.get()));
  // The temporary reference ends with this statement, so the loader lives on through the manager.
  // It has to be added before the first getFont.
  manager->addFontLoader(engine::Ref<BMFontLoader>::adopt(new BMFontLoader(manager.get())).get());
  const std::string folder = buildFolder() + "media/sdff/";
  const IniFile list(folder + "fonts.ini");

  for (const char* name : {"B612", "Roboto", "Ubuntu (Regular)"}) {
    FlexibleFont* font = manager->getFont((folder + list.get(name, "File")).c_str());
    ASSERT_TRUE(font) << name;
    const auto& glyphs = font->getFontDefinition().characters;
    // The string leaves out the closing zero of the literal, which a loop over the bare array
    // would look up as well.
    for (const wchar_t letter : std::wstring(L"°ÄéŁčğțΩЖ€–−′"))
      EXPECT_TRUE(glyphs.contains(letter)) << name << " lacks " << int(letter);
    // A changing value must not tremble.
    for (const wchar_t digit : std::wstring(L"0123456789"))
      EXPECT_EQ(glyphs.at(digit).xadvance, glyphs.at(L'0').xadvance) << name << " " << char(digit);
  }
}

}  // namespace
