/*
 * Draws short texts with a FlexibleFont on a 400 x 300 device and measures the pixels: sharpness,
 * weight, border, shadow, centring, clipping and turning. The fixture loads the font through a
 * FlexibleFontManager before each test. Tests then change the font's defaults, which all later
 * draws use, and can do so freely because the manager is a new one each time. The background is
 * opaque black, so that whatever is painted stands out.
 */
#include <algorithm>

#include "gui/text/BMFontLoader.h"
#include "gui/text/FlexibleFont.h"
#include "support/Devices.h"
#include "support/Paths.h"
#include "support/Pictures.h"

using irr::core::recti;
using irr::core::vector2df;
using irr::video::IImage;
using irr::video::SColor;

namespace {

constexpr int black = 0;
const SColor white(0xFFFFFFFF);

// Blue stands for all three channels, which is enough for white letters on black.
int brightness(const IImage& image, int x, int y) { return pixel(image, x, y) & 0xFF; }

}  // namespace

class FlexibleFontPictures : public testing::Test {
 protected:
  FlexibleFontPictures() {
    Drawer2D::initStaticVars();
    // The loader has to be known to the manager before getFont() asks for a .fnt file.
    manager->addFontLoader(engine::Ref<BMFontLoader>::adopt(new BMFontLoader(manager.get())).get());
    font = manager->getFont((buildFolder() + "media/sdff/b612-bold.fnt").c_str());
    font->setDefaultMaterialType(manager->getFontMaterialType());
  }

  // A scale of 1 is 48 pixels, so a size of 96 draws each texel of the font's page 2 pixels wide,
  // and 12 shrinks it to a quarter.
  void setSize(float pixels) { font->setDefaultScale(vector2df(pixels / 48, pixels / 48)); }

  engine::Ref<IImage> frame(const std::function<void()>& draw) {
    return drawFrame(device.get(), SColor(0xFF000000), draw);
  }

  const recti screen{0, 0, 400, 300};
  // Before the manager, which is built on it and must be gone first. `font` is a plain pointer
  // that the constructor's body sets.
  engine::Ref<irr::IrrlichtDevice> device = createWindowDevice(400, 300);
  engine::Ref<FlexibleFontManager> manager =
      engine::Ref<FlexibleFontManager>::adopt(new FlexibleFontManager(device.get()));
  FlexibleFont* font;
};

TEST_F(FlexibleFontPictures, FindsGlyphsOnThePage) {
  IFontLoader::Font font;
  font.texture = device->getVideoDriver()->addTexture({256, 128}, "page");
  font.characters['A'] = {.x = 2, .y = 4, .width = 10, .height = 12, .textureRect = {}};
  BMFontLoader::placeOnTexture(font, false);
  // The glyph's pixels divided by the page's size: x runs from 2 to 2 + 10 = 12 of 256, y from 4
  // to 4 + 12 = 16 of 128.
  EXPECT_EQ(font.characters['A'].textureRect, irr::core::rectf(2 / 256.f, 4 / 128.f, 12 / 256.f, 16 / 128.f));
  // With true the left and upper edges move in by one texel, while the right and lower ones stay.
  // The rectangle is worked out anew from x and y, not from the result of the first call.
  BMFontLoader::placeOnTexture(font, true);
  EXPECT_EQ(font.characters['A'].textureRect, irr::core::rectf(3 / 256.f, 5 / 128.f, 12 / 256.f, 16 / 128.f));
}

TEST_F(FlexibleFontPictures, IsSharpAtAllSizes) {
  for (const int size : {12, 16, 22, 48, 96}) {
    setSize(size);
    const auto image = frame([&] { font->draw(L"H", screen, white, true, true); });
    const recti letter = paintedArea(*image, black);
    // A quarter down from the top the line crosses the two upright strokes of the H and misses its
    // bar.
    const int aboveTheBar = letter.UpperLeftCorner.Y + letter.getHeight() / 4;
    int soft = 0, full = 0;
    for (int x = letter.UpperLeftCorner.X; x < letter.LowerRightCorner.X; ++x) {
      const int seen = brightness(*image, x, aboveTheBar);
      // Pixels between black and white belong to the blurred edge of a stroke; from 230 on they
      // count as its full inside.
      soft += seen > 25 && seen < 230;
      full += seen >= 230;
    }
    EXPECT_LE(soft, 4 * 2) << "two pixels for each edge of the two strokes, size " << size;
    const double stroke = 0.17 * size;
    // At size 48 a stroke is 8.2 pixels wide, and without its edges 6.2, so the two need more than
    // 12 full pixels. At size 12 hardly anything would be left, so one full pixel for each stroke
    // is asked for.
    EXPECT_GE(full, 2 * std::max(1.0, stroke - 2)) << "size " << size;
    EXPECT_LT(brightness(*image, letter.getCenter().X, aboveTheBar), 25) << "the gap is open, size " << size;
  }
}

TEST_F(FlexibleFontPictures, DrawsThinnerLettersWithALargerFatness) {
  const auto inkOf = [&](float edgeLevel) {
    font->setDefaultEdgeLevel(edgeLevel);
    const auto image = frame([&] { font->draw(L"velmora", screen, white); });
    // The sum of all brightness in a field that holds the word. It grows with the strokes' width,
    // also when that changes by less than a pixel.
    int ink = 0;
    for (int y = 0; y < 60; ++y)
      for (int x = 0; x < 250; ++x) ink += brightness(*image, x, y);
    return ink;
  };
  const int normal = inkOf(0.5f);
  EXPECT_GT(inkOf(0.4f), 1.05 * normal);
  EXPECT_LT(inkOf(0.6f), 0.95 * normal);
}

TEST_F(FlexibleFontPictures, DrawsTheBorderInsideTheLetter) {
  setSize(96);
  font->setDefaultBorderColor(SColor(0xFFFF0000));
  const recti plain = paintedArea(*frame([&] { font->draw(L"I", screen, white, true, true); }), black);
  font->setDefaultBorderSize(0.25f);  // 2 texels, so 4 pixels
  const auto image = frame([&] { font->draw(L"I", screen, white, true, true); });
  EXPECT_EQ(paintedArea(*image, black), plain);
  // The right edge of a rectangle is exclusive, so the last painted column is one to the left.
  const int y = plain.getCenter().Y, left = plain.UpperLeftCorner.X, right = plain.LowerRightCorner.X - 1;
  // The outline has stayed the same, so the border takes its 4 pixels from the letter: 3 pixels in
  // from either side it is still red, and the middle is white.
  EXPECT_TRUE(shows(
      *image, {{left + 3, y, 0xFF0000}, {right - 3, y, 0xFF0000}, {plain.getCenter().X, y, 0xFFFFFF}}, 9));
}

TEST_F(FlexibleFontPictures, DrawsTheShadowBesideTheLetter) {
  setSize(96);
  // The shadow needs this material type in place of the one the fixture has set.
  font->setDefaultMaterialType(manager->getShadowedFontMaterialType());
  // The shadow's offset is given in texture coordinates, as a share of the page's width. Three
  // texels at twice the size are the 6 pixels.
  const float texel = 1.0f / font->getFontDefinition().texture->getOriginalSize().Width;
  font->setDefaultShadow({vector2df(3 * texel, 0), 0.1f, SColor(0xFF0000FF)});  // 6 pixels to the right
  const auto image = frame([&] { font->draw(L"I", screen, white, true, true); });
  const recti both = paintedArea(*image, black);
  const int y = both.getCenter().Y;
  // Four pixels from the right edge lies within the 6 pixels that the shadow sticks out beside the
  // letter.
  EXPECT_TRUE(shows(
      *image, {{both.LowerRightCorner.X - 4, y, 0x0000FF}, {both.UpperLeftCorner.X + 4, y, 0xFFFFFF}}, 9));
}

TEST_F(FlexibleFontPictures, CentresCapitalsAndLines) {
  const recti field(50, 100, 350, 200);
  const recti word = paintedArea(*frame([&] { font->draw(L"HOH", field, white, true, true); }), black);
  // The sum of both edges is twice the middle: 50 + 350 = 400 across and 100 + 200 = 300 down. A
  // difference of 2 is thus one pixel.
  EXPECT_NEAR(word.UpperLeftCorner.X + word.LowerRightCorner.X, 400, 2);
  EXPECT_NEAR(word.UpperLeftCorner.Y + word.LowerRightCorner.Y, 300, 2);

  const auto lines = frame([&] { font->draw(L"H\nHOH", field, white, true, true); });
  EXPECT_EQ(pixel(*lines, 200, 121), 0xFFFFFF) << "the short line stands over the middle of the long one";
}

TEST_F(FlexibleFontPictures, DrawsNothingOutsideItsRectangleAndClip) {
  const wchar_t* text = L"MMMMMMMMMMMMMMMM\nMMMMMMMMMMMMMMMM";
  // The text is larger than `place` in both directions. The two rectangles share (100, 60, 250,
  // 90), and the clipped text must end exactly at these edges.
  const recti place(50, 60, 250, 140), clip(100, 0, 400, 90);
  const recti inPlace = paintedArea(*frame([&] { font->draw(text, place, white); }), black);
  EXPECT_EQ(inPlace.LowerRightCorner, irr::core::vector2di(250, 140));
  const recti clipped =
      paintedArea(*frame([&] { font->draw(text, place, white, false, false, &clip); }), black);
  EXPECT_EQ(clipped.UpperLeftCorner.X, 100);
  EXPECT_EQ(clipped.LowerRightCorner, irr::core::vector2di(250, 90));
  // Starts to the right of `place`, so the two share nothing and nothing may be painted.
  const recti beside(300, 0, 400, 300);
  EXPECT_FALSE(
      paintedArea(*frame([&] { font->draw(text, place, white, false, false, &beside); }), black).isValid());
}

TEST_F(FlexibleFontPictures, TurnsAKeptTextAboutItsCentre) {
  MeshBuffer2D mesh;
  // The letters are laid out once into the mesh; place, scale and turn are given when it is drawn.
  font->fillMeshBuffer(mesh, L"IIIIII", 4, false, white, 0, nullptr, font->getDefaultMaterialType(), true,
                       true);
  // Half of this size is the point to turn about, and it must land on (200, 150). Turned by 90
  // degrees, the wide word becomes a tall one.
  const irr::core::dimension2du size = font->getDimension(L"IIIIII");
  const auto image = frame([&] {
    font->drawFontMeshBuffer(mesh, screen, 1.5f, 0.5f, 0, SColor(0), nullptr, vector2df(200, 150),
                             vector2df(1, 1), 90, vector2df(size.Width / 2, size.Height / 2));
  });
  const recti upright = paintedArea(*image, black);
  EXPECT_GT(upright.getHeight(), 2 * upright.getWidth());
  EXPECT_NEAR(upright.getCenter().X, 200, 1);
  EXPECT_NEAR(upright.getCenter().Y, 150, 1);
}

TEST_F(FlexibleFontPictures, ShowsTheCursorOfAnEmptyEditBox) {
  device->getTimer()->stop();  // the cursor blinks
  irr::gui::IGUIEnvironment* environment = device->getGUIEnvironment();
  environment->getSkin()->setFont(font);
  irr::gui::IGUIEditBox* box = environment->addEditBox(L"", recti(0, 0, 200, 60), false);
  // The box has no text, so what is red in the picture can only be the cursor.
  box->setOverrideColor(SColor(0xFFFF0000));
  environment->setFocus(box);
  // The time stands still at 0 while the frame is drawn, so the picture does not depend on how
  // long the test has taken.
  device->getTimer()->setTime(0);
  const auto image = frame([&] { environment->drawAll(); });
  // Irrlicht counts the stops, so each stop() needs its start().
  device->getTimer()->start();
  int red = 0;
  for (int y = 0; y < 60; ++y)
    for (int x = 0; x < 60; ++x) red += pixel(*image, x, y) == 0xFF0000;
  EXPECT_GT(red, 30);
}

// As the engine's elements do in each frame: the texts are laid out once, but each look is a text of its own.
TEST_F(FlexibleFontPictures, DrawsTheSameTextInAnotherColour) {
  // Text and rectangle are the same in both calls. If a kept layout were found by these alone, the
  // second picture would be green again.
  const auto middle = [&](SColor colour) {
    return pixel(*frame([&] { font->draw(L"I", screen, colour, true, true); }), 200, 150);
  };
  EXPECT_EQ(middle(SColor(0xFF00FF00)), 0x00FF00);
  EXPECT_EQ(middle(SColor(0xFFFF8600)), 0xFF8600);
}
