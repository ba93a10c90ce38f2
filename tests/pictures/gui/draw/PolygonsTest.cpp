/*
 * Draws strokes, arcs and filled outlines and checks their edges, corners and textures in the
 * pixels. Shapes are often painted half clear, so that overlapping pieces give themselves away by
 * a brighter spot. Where a whole picture has to stay the same, differences counts the pixels that
 * changed between two frames. The strokes take their softness and material from settings on the
 * drawer, which a test makes before it calls line.
 */
#include <cmath>

#include "support/DrawerFixture.h"

using irr::core::recti;
using irr::core::vector2df;
using irr::core::vector2di;
using irr::video::IImage;
using irr::video::SColor;
using Points = irr::core::array<vector2df>;

namespace {

constexpr int red = 0xFF0000, green = 0x00FF00, blue = 0x0000FF, yellow = 0xFFFF00, white = 0xFFFFFF;
constexpr int halfWhite = 0xA0A3AD;  // on the page
// Painted once, halfClear covers about half of the page; where two pieces overlap it would cover
// three quarters.
const SColor solid(0xFFFFFFFF), halfClear(0x80FFFFFF);

Points outline(std::initializer_list<vector2df> points) {
  Points result;
  for (const vector2df& point : points) result.push_back(point);
  return result;
}

// The number of pixels in which the pictures differ.
int differences(const IImage& a, const IImage& b) {
  int count = 0;
  // Both pictures must have the same size, as the loops follow that of the first.
  for (irr::u32 y = 0; y < a.getDimension().Height; ++y)
    for (irr::u32 x = 0; x < a.getDimension().Width; ++x) count += pixel(a, x, y) != pixel(b, x, y);
  return count;
}

}  // namespace

class PolygonPictures : public DrawerFixture {
 protected:
  // Draws an open stroke with half of its width on each side of the points.
  engine::Ref<IImage> line(const Points& points, float width, SColor colour = solid) {
    return frame([&] { drawer.drawPolygon(points, colour, width, 0.01f, nullptr, false, 0.5f, true); });
  }
};

TEST_F(PolygonPictures, FadeAtBothEdgesOfALine) {
  const Points points = outline({{100, 100}, {300, 100}});
  EXPECT_EQ(paintedArea(*line(points, 20), page), recti(100, 90, 300, 110));
  EXPECT_TRUE(shows(*line(points, 20), {{200, 90, white}, {200, 109, white}}));

  // The outer quarter fades: 5 rows, half-way in the middle one.
  drawer.setDefaultPolygonAntiAlias(0.25f);
  const auto soft = line(points, 20);
  EXPECT_TRUE(
      shows(*soft, {{200, 92, halfWhite}, {200, 95, white}, {200, 104, white}, {200, 107, halfWhite}}, 2));
  // The centre of the outermost row is half a pixel inside the edge, a tenth of the way through
  // the fade, so a trace of white is allowed there.
  EXPECT_TRUE(shows(*soft, {{200, 90, page}, {200, 109, page}}, 6));

  // The solid material ignores alpha, which makes the edge hard again. Passing null takes the
  // override back, and the picture must then match the soft one pixel for pixel.
  const irr::video::E_MATERIAL_TYPE plain = irr::video::EMT_SOLID;
  drawer.setOverridePolygonMaterialType(&plain);
  EXPECT_TRUE(shows(*line(points, 20), {{200, 90, white}}));
  drawer.setOverridePolygonMaterialType(nullptr);
  EXPECT_EQ(differences(*line(points, 20), *soft), 0);
}

// The way is about 395 pixels long, so 300 pieces are about 1.3 pixels each, far shorter than the
// stroke is wide. Overlaps or gaps at the joints would show in the half clear colour. One in a
// hundred of some 400 x 12 pixels may differ.
TEST_F(PolygonPictures, RunStraightOnThroughManyPoints) {
  drawer.setDefaultPolygonAntiAlias(0.2f);
  const vector2df from(20.3f, 40.7f), way(353.1f, 177.9f);
  Points points;
  for (int i = 0; i <= 300; ++i) points.push_back(from + way * (i / 300.0f));
  const auto whole = line(outline({from, from + way}), 12, halfClear);
  const auto pieces = line(points, 12, halfClear);
  EXPECT_TRUE(shows(*whole, {{197, 130, halfWhite}}));
  EXPECT_LT(differences(*whole, *pieces), 400 * 12 / 100);
}

TEST_F(PolygonPictures, HaveMitredCornersWithoutLongSpikes) {
  const auto right = line(outline({{100, 100}, {200, 100}, {200, 200}}), 20, halfClear);
  EXPECT_EQ(paintedArea(*right, page), recti(100, 90, 210, 200));
  // The first point is the tip of the mitre, the second lies where both arms would overlap if they
  // were drawn apart, and the third is just beyond the inner corner at (190, 110).
  EXPECT_TRUE(shows(*right, {{209, 90, halfWhite}, {195, 105, halfWhite}, {188, 112, page}}));

  // As a plain mitre, the tip of a 10 degree corner would reach 115 pixels beyond it.
  const float angle = 10 * irr::core::DEGTORAD;
  const auto sharp =
      line(outline({{50, 100}, {250, 100}, {250 - 200 * std::cos(angle), 100 + 200 * std::sin(angle)}}), 20);
  const recti area = paintedArea(*sharp, page);
  EXPECT_NEAR(area.LowerRightCorner.X, 250 + 26, 2);
  EXPECT_EQ(area.UpperLeftCorner.Y, 90) << "the line is as wide as ever";

  // Turning straight back has no mitre, since its tip would be infinitely far away. The stroke
  // must still have its full width 70 pixels before the turn.
  const auto thereAndBack = line(outline({{50, 100}, {250, 100}, {50, 100}}), 20);
  EXPECT_TRUE(shows(*thereAndBack, {{180, 90, white}, {180, 109, white}, {249, 90, page}}));
}

// At 0.005 repetitions a pixel, two sides of 100 use up the texture once and all four use it
// twice, so it meets itself at the start. The first side gets the left half, red outside and blue
// inside; the next gets the right half, green and yellow.
TEST_F(PolygonPictures, CarryATextureRoundAClosedOutline) {
  const Points square = outline({{100, 50}, {200, 50}, {200, 150}, {100, 150}});
  const auto image = frame([&] {
    // One repetition for two sides, half of the stroke outside.
    drawer.drawPolygon(square, solid, 20, 0.005f, quarters, true, 0.5f, true);
  });
  EXPECT_EQ(paintedArea(*image, page), recti(90, 40, 210, 160));
  EXPECT_TRUE(shows(*image, {{150, 43, red}, {150, 57, blue}, {207, 100, green}, {193, 100, yellow}}));
  EXPECT_TRUE(shows(*image, {{150, 157, red}, {150, 143, blue}, {93, 100, green}, {107, 100, yellow}}));
  EXPECT_TRUE(shows(*image, {{150, 100, page}}));
}

TEST_F(PolygonPictures, BendArcsAboutTheirCentre) {
  const vector2di centre(200, 150);
  const auto image = frame([&] {
    // Alignment is the share of the width outside the radius: 0 paints 80 to 100 from the centre,
    // 1 paints 100 to 120, and 0.5 paints 90 to 110.
    const auto arc = [&](int colour, float from, float to, float alignment) {
      drawer.setColor(SColor(0xFF000000 | colour));
      drawer.drawArc(nullptr, centre, 100, from, to, 5, 20, alignment);
    };
    // From 350 to 10 the arc has to cross 0 and cover 20 degrees.
    arc(red, 350, 10, 0.5f);
    arc(green, 80, 100, 0);
    arc(blue, 170, 190, 1);
    arc(yellow, 260, 280, 0.5f);
  });
  // Angle 0 points left and 90 points up, so angles grow clockwise on the screen: at(0, 105) is
  // (95, 150) and at(90, 95) is (200, 55).
  const auto at = [&](float degrees, float radius, int colour) {
    const float angle = degrees * irr::core::DEGTORAD;
    return Dot{centre.X - int(std::lround(radius * std::cos(angle))),
               centre.Y - int(std::lround(radius * std::sin(angle))), colour};
  };
  EXPECT_TRUE(
      shows(*image, {at(352, 100, red), at(8, 95, red), at(0, 105, red), at(0, 113, page), at(0, 87, page)}));
  EXPECT_TRUE(shows(*image, {at(90, 95, green), at(90, 85, green), at(90, 103, page), at(76, 90, page)}));
  EXPECT_TRUE(shows(*image, {at(180, 105, blue), at(180, 115, blue), at(180, 97, page), at(194, 110, page)}));
  EXPECT_TRUE(shows(*image, {at(270, 100, yellow), at(256, 100, page), at(284, 100, page)}));
}

// The outline is a ring with a slit on its left, from 140 to 160 down, that leads into the bay.
// Triangles fanned out from one point would cover the bay, and overlapping ones would be brighter
// than halfWhite.
TEST_F(PolygonPictures, FillAnOutlineButNotTheBayInIt) {
  const Points ring = outline({{100, 50},
                               {300, 50},
                               {300, 250},
                               {100, 250},
                               {100, 160},
                               {150, 160},
                               {150, 200},
                               {250, 200},
                               {250, 100},
                               {150, 100},
                               {150, 140},
                               {100, 140}});
  const auto image =
      frame([&] { drawer.drawFilledPolygon(ring, halfClear, vector2df(0, 0), vector2df(1, 1), nullptr, 1); });
  EXPECT_EQ(paintedArea(*image, page), recti(100, 50, 300, 250));
  EXPECT_TRUE(shows(
      *image, {{120, 70, halfWhite}, {299, 150, halfWhite}, {200, 225, halfWhite}, {149, 139, halfWhite}}));
  EXPECT_TRUE(shows(*image, {{200, 150, page}, {120, 150, page}, {150, 100, page}, {249, 199, page}}));

  // The two vectors are the places of the texture's upper left and lower right corners, here those
  // of the ring's bounds, so each quarter shows its own colour.
  const auto textured = frame(
      [&] { drawer.drawFilledPolygon(ring, solid, vector2df(100, 50), vector2df(300, 250), quarters, 1); });
  EXPECT_TRUE(shows(*textured, {{120, 70, red}, {280, 70, green}, {120, 230, blue}, {280, 230, yellow}}));
}
