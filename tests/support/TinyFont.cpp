/*
 * Makes a font out of a short description and a plain picture, both written into the object's own
 * folder, and loads it through a font manager of its own.
 */
#include "support/TinyFont.h"

#include "gui/text/BMFontLoader.h"

// The ids are character codes: space, "-", "A" and "B". The advances of "AB" add up to 12 - 2 + 14
// = 24.
const std::string TinyFont::description = R"(info size=16
common lineHeight=20 base=18
page id=0 file="page.png"
char id=32 x=0 y=0 width=0 height=0 xoffset=0 yoffset=0 xadvance=10
char id=45 x=14 y=4 width=4 height=2 xoffset=0 yoffset=9 xadvance=5
char id=65 x=2 y=4 width=10 height=12 xoffset=1 yoffset=3 xadvance=12
char id=66 x=20 y=4 width=12 height=12 xoffset=-1 yoffset=3 xadvance=14
kerning first=65 second=66 amount=-2
)";

TinyFont::TinyFont(irr::IrrlichtDevice* device)
    : manager(engine::Ref<FlexibleFontManager>::adopt(new FlexibleFontManager(device))) {
  irr::video::IVideoDriver* driver = device->getVideoDriver();
  const auto page = engine::Ref<irr::video::IImage>::adopt(
      driver->createImage(irr::video::ECF_A8R8G8B8, irr::core::dimension2du(64, 32)));
  page->fill(irr::video::SColor(0xFFFFFFFF));
  // The picture has to be there before getFont runs, under the name that the description gives for
  // its page and in the same folder.
  driver->writeImageToFile(page.get(), (folder / "page.png").c_str());

  const auto loader = engine::Ref<BMFontLoader>::adopt(new BMFontLoader(manager.get()));
  manager->addFontLoader(loader.get());
  font = manager->getFont(write("tiny.fnt", description).c_str());
}

std::string TinyFont::write(const std::string& fileName, const std::string& content) const {
  const std::string path = folder / fileName;
  writeFile(path, content);
  return path;
}
