/*
 * Paints with the drawer in a 400 x 300 window and reads the pixels back. Two checks work
 * together: paintedArea bounds whatever differs from the page, so a single pixel too many is
 * noticed, and shows compares colours at chosen points. The quarters texture is red and green
 * above, blue and yellow below, so a turn, a flip or a shifted texture can be read from where its
 * colours land. Mirroring and colour stay set on the drawer from one draw to the next, so the
 * order of calls matters.
 */
#include "support/DrawerFixture.h"

using irr::core::dimension2df;
using irr::core::dimension2di;
using irr::core::rectf;
using irr::core::recti;
using irr::core::vector2df;
using irr::core::vector2di;
using irr::video::IImage;
using irr::video::ITexture;
using irr::video::SColor;

namespace {

constexpr int red = 0xFF0000, green = 0x00FF00, blue = 0x0000FF, yellow = 0xFFFF00, white = 0xFFFFFF;

}  // namespace

class Drawer2DTest : public DrawerFixture {
 protected:
  // White all over, so that what is painted is the drawer's own colour.
  ITexture* plain = addTexture(driver, "plain", {{0xFFFFFFFF}}, 8);
};

// The right and lower edges are not part of the area: from 100 to 180 the last painted column is
// 179.
TEST_F(Drawer2DTest, FillsExactlyItsPixels) {
  const auto image = frame([&] { drawer.draw(quarters, recti(100, 50, 180, 90)); });
  EXPECT_EQ(paintedArea(*image, page), recti(100, 50, 180, 90));
  EXPECT_TRUE(shows(*image, {{110, 60, red}, {170, 60, green}, {110, 80, blue}, {170, 80, yellow}}));
}

// The position is where the pivot lands, and the pivot is a share of the size. Turned by 90
// degrees about its middle, the 80 x 40 picture covers 80 to 120 across and 60 to 140 down, with
// red at the lower left. Turned by -90 about its upper left corner, it hangs to the left of and
// below (300, 100), from 260 to 300 and 100 to 180. The two together span the area checked last.
TEST_F(Drawer2DTest, TurnsCounterClockwiseAboutThePivot) {
  const auto image = frame([&] {
    drawer.draw(quarters, vector2di(100, 100), dimension2di(80, 40), 90, vector2df(0.5f, 0.5f));
    drawer.draw(quarters, vector2di(300, 100), dimension2di(80, 40), -90, vector2df(0, 0));
  });
  EXPECT_TRUE(shows(*image, {{90, 130, red}, {90, 70, green}, {110, 130, blue}, {110, 70, yellow}}));
  EXPECT_TRUE(shows(*image, {{290, 110, red}, {290, 170, green}, {270, 110, blue}, {270, 170, yellow}}));
  EXPECT_EQ(paintedArea(*image, page), recti(80, 60, 300, 180));
}

// A true flips that axis from its present state instead of setting it. The first call mirrors left
// and right, the second undoes that and mirrors top and bottom, so red comes to the lower left,
// and the third undoes the rest.
TEST_F(Drawer2DTest, MirrorsUntilItIsMirroredBack) {
  const recti place(0, 0, 40, 40);
  const std::vector<Dot> asItIs = {{10, 10, red}, {30, 10, green}, {10, 30, blue}, {30, 30, yellow}};
  drawer.setMirroring(true, false);
  EXPECT_TRUE(shows(*frame([&] { drawer.draw(quarters, place); }),
                    {{10, 10, green}, {30, 10, red}, {10, 30, yellow}, {30, 30, blue}}));
  drawer.setMirroring(true, true);
  EXPECT_TRUE(shows(*frame([&] { drawer.draw(quarters, place); }),
                    {{10, 10, blue}, {30, 10, yellow}, {10, 30, red}, {30, 30, green}}));
  drawer.setMirroring(false, true);
  EXPECT_TRUE(shows(*frame([&] { drawer.draw(quarters, place); }), asItIs));
}

// The corners are given in the order upper left, upper right, lower left, lower right. Blends are
// compared at the middles of edges, since the middle of the square can depend on the diagonal
// along which it is split into triangles.
TEST_F(Drawer2DTest, BlendsTheColoursOfTheCorners) {
  const SColor corners[] = {SColor(0xFFFF0000), SColor(0xFF00FF00), SColor(0xFF0000FF), SColor(0xFFFFFF00)};
  drawer.setColors(corners);
  const auto image = frame([&] { drawer.draw(plain, recti(0, 0, 200, 200)); });
  EXPECT_TRUE(shows(*image, {{0, 0, red}, {199, 0, green}, {0, 199, blue}, {199, 199, yellow}}, 4));
  EXPECT_TRUE(shows(*image, {{100, 0, 0x808000}, {0, 100, 0x800080}}, 4));
}

// The drawer's colour is multiplied into the texture's, alpha included: 0x80 covers about half
// with an opaque texture, and half of that with one that is itself half clear. Without a texture
// the rectangle is filled with the bare colour.
TEST_F(Drawer2DTest, TintsWithColourAndAlpha) {
  ITexture* halfClear = addTexture(driver, "halfClear", {{0x80FFFFFF}}, 8);
  drawer.setColor(SColor(0x80FFFFFF));
  const auto image = frame([&] {
    drawer.draw(plain, recti(0, 0, 20, 20));
    drawer.draw(halfClear, recti(20, 0, 40, 20));
    drawer.setColor(SColor(0xFFFF8000));
    drawer.draw(plain, recti(40, 0, 60, 20));
    drawer.draw(nullptr, recti(60, 0, 80, 20));
  });
  // Half and a quarter of the way from the page to white.
  EXPECT_TRUE(
      shows(*image, {{10, 10, 0xA0A3AD}, {30, 10, 0x707484}, {50, 10, 0xFF8000}, {70, 10, 0xFF8000}}));
}

// What remains is the part shared by the destination, the clip and the window. In the second case
// the clip starts at -20, but the window starts at 0, so 0 to 30 across and 0 to 20 down are
// painted. The last two clips lie wholly outside the window and leave nothing.
TEST_F(Drawer2DTest, DrawsOnlyInsideTheClip) {
  struct {
    recti destination, clip, painted;
  } const cases[] = {
      {recti(100, 100, 180, 180), recti(120, 110, 300, 150), recti(120, 110, 180, 150)},
      {recti(-40, -40, 40, 40), recti(-20, -20, 30, 20), recti(0, 0, 30, 20)},
      {recti(360, 260, 440, 340), recti(370, 270, 500, 500), recti(370, 270, 400, 300)},
      {recti(-40, 10, 40, 90), recti(-60, 0, 0, 90), recti()},
      {recti(10, 410, 90, 490), recti(0, 400, 90, 500), recti()},
  };
  for (const auto& [destination, clip, painted] : cases) {
    SCOPED_TRACE(testing::Message() << "clip at " << clip.UpperLeftCorner.X << ", "
                                    << clip.UpperLeftCorner.Y);
    // The corners are added outside the inner rectangle: 20 pixels round a 40 pixel square fill
    // the same 80 x 80 destination. A quarter of the texture on a quarter of the width also keeps
    // its proportions, so picture and patch can share their expectations.
    const vector2df corner(destination.UpperLeftCorner.X, destination.UpperLeftCorner.Y);
    const rectf inner(corner.X + 20, corner.Y + 20, corner.X + 60, corner.Y + 60);
    const auto picture = frame([&] { drawer.draw(quarters, destination, &clip); });
    const auto patch =
        frame([&] { drawer.drawRectWithCorner(inner, 0.25f, 20, quarters, 0xFFFFFFFF, &clip); });
    for (const auto& image : {picture, patch}) {
      // With nothing painted the area comes back invalid, which is not equal to the empty recti(),
      // so this case needs a check of its own.
      if (painted == recti()) {
        EXPECT_FALSE(paintedArea(*image, page).isValid());
        continue;
      }
      EXPECT_EQ(paintedArea(*image, page), painted);
      // Clipping must cut the picture, not squeeze it into the clip. In the first case the painted
      // middle is (150, 130) and the destination's centre (140, 140), so the pixel lies right and
      // high and has to be green.
      const vector2di middle = painted.getCenter();
      const bool isRight = middle.X >= destination.getCenter().X,
                 isLow = middle.Y >= destination.getCenter().Y;
      const int expected = isLow ? (isRight ? yellow : blue) : (isRight ? green : red);
      EXPECT_TRUE(shows(*image, {{middle.X, middle.Y, expected}}));
    }
    // A viewport left at the clip would move and cut whatever is drawn next.
    EXPECT_EQ(driver->getViewPort(), recti(0, 0, 400, 300));
  }
}

// A corner takes 0.25 of the texture, here one of its four cells, and 10 pixels on the screen,
// whatever the size of the frame. The edges stretch along their own direction and the grey middle
// in both.
TEST_F(Drawer2DTest, StretchesAFrameButNotItsCorners) {
  ITexture* patch = addTexture(driver, "patch",
                               {{0xFFFF0000, 0xFFFFFFFF, 0xFFFFFFFF, 0xFF00FF00},
                                {0xFFFFFFFF, 0xFF808080, 0xFF808080, 0xFFFFFFFF},
                                {0xFFFFFFFF, 0xFF808080, 0xFF808080, 0xFFFFFFFF},
                                {0xFF0000FF, 0xFFFFFFFF, 0xFFFFFFFF, 0xFFFFFF00}},
                               16);
  const auto image =
      frame([&] { drawer.drawRectWithCorner(rectf(20, 20, 280, 80), 0.25f, 10, patch, 0xFFFFFFFF); });
  EXPECT_EQ(paintedArea(*image, page), recti(10, 10, 290, 90));
  EXPECT_TRUE(shows(*image, {{15, 15, red}, {285, 15, green}, {15, 85, blue}, {285, 85, yellow}}));
  EXPECT_TRUE(shows(*image, {{60, 15, white}, {240, 15, white}, {15, 30, white}, {285, 70, white}}));
  EXPECT_TRUE(shows(*image, {{60, 30, 0x808080}, {240, 70, 0x808080}}));
}

TEST_F(Drawer2DTest, DrawsLinesAsLongAndThickAsAsked) {
  struct {
    vector2di from, to;
    // The share of the thickness to the left of the way. With 0.5, 5 of the 10 pixels lie on each
    // side; with 1, a line going up at x = 100 covers 90 to 100.
    float pivot;
    recti painted;
  } const cases[] = {
      {{100, 100}, {200, 100}, 0.5f, recti(100, 95, 200, 105)},
      {{100, 100}, {200, 100}, 0, recti(100, 100, 200, 110)},  // all on the right of the way
      {{200, 100}, {100, 100}, 0, recti(100, 90, 200, 100)},
      {{100, 100}, {100, 150}, 0.5f, recti(95, 100, 105, 150)},
      {{100, 150}, {100, 100}, 1, recti(90, 100, 100, 150)},
  };
  for (const auto& [from, to, pivot, painted] : cases)
    EXPECT_EQ(paintedArea(*frame([&] { drawer.drawLine(plain, from, to, 10, pivot); }), page), painted);

  // Two equal ends give no direction to lay the thickness across, so nothing may be painted.
  EXPECT_FALSE(paintedArea(*frame([&] {
                 drawer.drawLine(plain, {9, 9}, {9, 9}, 10, 0.5f);
               }),
                           page)
                   .isValid());
  // The texture runs along the way, with its upper half on the left. The last point lies 20 /
  // sqrt(2), about 14 pixels, to the right of the middle, beyond the 10 that the line has there.
  EXPECT_TRUE(
      shows(*frame([&] {
        drawer.drawLine(quarters, {100, 200}, {200, 100}, 20, 0.5f);
      }),
            {{110, 183, red}, {183, 110, green}, {117, 190, blue}, {190, 117, yellow}, {150, 170, page}}));
}

// The points fit a thin frame with a bar set 10 pixels inside it. Full, the bar would run from 110
// to 290; half of these 180 pixels ends at 200, so column 199 is red and column 200 is page.
TEST_F(Drawer2DTest, DrawsTheShareOfALoadingBar) {
  const auto image =
      frame([&] { drawLoadingBar(device.get(), SColor(0xFFFF0000), recti(100, 100, 300, 150), 0.5f); });
  EXPECT_TRUE(shows(*image, {{150, 100, red}, {100, 120, red}, {105, 120, page}}));
  EXPECT_TRUE(shows(*image, {{110, 110, red}, {199, 139, red}, {200, 120, page}, {150, 140, page}}));
}

TEST_F(Drawer2DTest, PlacesAMeshInItsOwnUnits) {
  MeshBuffer2D mesh;
  set2DMaterialParams(mesh.Material, irr::video::ETC_CLAMP, irr::video::ETC_CLAMP, drawer.getMaterialType());
  // A corner of 1 round the inner square from 1 to 3 makes the mesh reach from 0 to 4 on both
  // axes. The pivot (4, 2) is in these units too, before the scale of 20 and 10 is applied.
  drawer.fillRectWithCornerMeshBuffer(&mesh, rectf(1, 1, 3, 3), 0.25f, 1, quarters, 0xFFFFFFFF);
  const auto image = frame(
      [&] { drawer.draw2DMeshBuffer(&mesh, vector2df(200, 100), vector2df(20, 10), 90, vector2df(4, 2)); });
  // 80 wide and 40 high, hung up by the middle of its right side.
  EXPECT_EQ(paintedArea(*image, page), recti(180, 100, 220, 180));
  EXPECT_TRUE(shows(*image, {{190, 170, red}, {190, 110, green}, {210, 170, blue}, {210, 110, yellow}}));
}

TEST_F(Drawer2DTest, FindsItsPixelsAgainInABatchAfterOtherTransforms) {
  // Transforms now stay in place between draws. The mesh with its own turn and scale, and the
  // changes of viewport, must therefore not displace the plain draws that follow them.
  drawer.setAutoResetTransformEnabled(false);
  MeshBuffer2D mesh;
  set2DMaterialParams(mesh.Material, irr::video::ETC_CLAMP, irr::video::ETC_CLAMP, drawer.getMaterialType());
  drawer.fillRectWithCornerMeshBuffer(&mesh, rectf(0, 0, 10, 10), 0, 0, plain, 0xFFFFFFFF);
  const auto image = frame([&] {
    drawer.draw(plain, recti(0, 0, 10, 10));
    drawer.draw2DMeshBuffer(&mesh, vector2df(100, 100), vector2df(3, 3), 45, vector2df(0, 0));
    drawer.setColor(SColor(0xFFFF0000));
    drawer.draw(plain, recti(20, 0, 30, 10));
    // Positions count from the viewport's corner, so 20 lands at 220. If the window's transform
    // were kept here, the square would shrink to a quarter of its size, as 100 is to 400.
    engine::setViewPort(driver, recti(200, 0, 300, 75));  // as wide for its height as the window
    drawer.draw(plain, recti(20, 20, 30, 30));
    engine::setViewPort(driver, recti(0, 0, 400, 300));
    drawer.draw(plain, recti(390, 290, 400, 300));
  });
  drawer.reset2DTransforms();
  EXPECT_TRUE(shows(*image, {{20, 0, red}, {29, 9, red}, {30, 5, page}, {19, 5, page}}));
  EXPECT_TRUE(shows(*image, {{220, 20, red}, {229, 29, red}, {219, 25, page}, {230, 25, page}}));
  EXPECT_TRUE(shows(*image, {{390, 290, red}, {399, 299, red}, {389, 295, page}}));
}

// OpenGL keeps the rows of a render target from the bottom up, so a picture drawn into one can
// come out upside down. The clip leaves a white strip at the bottom only, which would show such a
// flip at once.
TEST_F(Drawer2DTest, ShowsAPictureOfItsOwnUpright) {
  ITexture* target =
      driver->addRenderTargetTexture(irr::core::dimension2du(80, 60), "target", irr::video::ECF_A8R8G8B8);
  const recti clip(0, 0, 80, 50);
  const auto image = frame([&] {
    // A failed ASSERT leaves only this lambda; the rest of the test still runs.
    ASSERT_TRUE(engine::setRenderTarget(driver, target, true, SColor(0xFFFFFFFF)));
    drawer.draw(quarters, recti(0, 0, 40, 60), &clip);
    ASSERT_TRUE(engine::setRenderTarget(driver, nullptr, false, SColor()));
    drawer.draw(target, recti(100, 100, 180, 160));
  });
  // The texture is read back by itself as well, because in the window two flips would cancel each
  // other out.
  const auto content =
      engine::Ref<IImage>::adopt(driver->createImage(target, vector2di(0, 0), target->getSize()));
  EXPECT_TRUE(
      shows(*content, {{10, 10, red}, {30, 10, green}, {10, 45, blue}, {30, 45, yellow}, {10, 55, white}}));
  EXPECT_TRUE(shows(*image, {{110, 110, red}, {130, 110, green}, {110, 145, blue}, {110, 155, white}}));
  EXPECT_EQ(paintedArea(*image, page), recti(100, 100, 180, 160));
}
