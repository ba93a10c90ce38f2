/*
 * Draws a mostly clear picture of dots once whole and once through SparsePicture, with the same
 * centre, size, turn and tint, and expects the two frames to look alike.
 */
#include "gui/draw/SparsePicture.h"
#include "support/DrawerFixture.h"

namespace {

using irr::core::vector2df;
using irr::video::IImage;
using irr::video::SColor;

int countDifferences(const IImage& image, const IImage& other) {
  int count = 0;
  for (int y = 0; y < int(image.getDimension().Height); ++y)
    for (int x = 0; x < int(image.getDimension().Width); ++x) {
      const SColor a = image.getPixel(x, y), b = other.getPixel(x, y);
      // Green alone is compared because the tint is at its full strength there. Differences of up
      // to 3 levels in 255 pass, which leaves room for rounding.
      constexpr int tolerance = 3;
      count += std::abs(int(a.getGreen()) - int(b.getGreen())) > tolerance;
    }
  return count;
}

TEST_F(DrawerFixture, ASparsePictureLooksLikeTheWholeOne) {
  // The clear cells are white too, so smoothing at the rim of a dot does not mix in a dark colour.
  // The faint cell has a quarter of full alpha and must not be dropped as empty.
  constexpr irr::u32 o = 0x00FFFFFF, w = 0xFFFFFFFF, dim = 0x40FFFFFF;
  irr::video::ITexture* dots = addTexture(driver, "dots",
                                          {{o, o, o, o, o, o, o, o},
                                           {o, w, o, o, o, o, o, o},
                                           {o, o, o, o, o, dim, o, o},
                                           {o, o, o, o, o, o, o, o},
                                           {o, o, o, w, w, o, o, o},
                                           {o, o, o, o, o, o, o, o},
                                           {o, o, o, o, o, o, w, o},
                                           {o, o, o, o, o, o, o, o}},
                                          16);
  SparsePicture sparse(drawer, dots);
  const vector2df centre(200, 150);
  const auto whole = frame([&] {
    drawer.setColor(0xFF00FF80);
    drawer.draw(dots, centre, irr::core::dimension2df(200, 200), 25, vector2df(0.5f, 0.5f));
    // The drawer keeps its colour, so it is set back to white before the other frame.
    drawer.setColor(0xFFFFFFFF);
  });
  EXPECT_NE(paintedArea(*whole, page).getArea(), 0);
  EXPECT_EQ(countDifferences(*whole, *frame([&] { sparse.draw(centre, {200, 200}, 25, 0xFF00FF80); })), 0);
}

}  // namespace
