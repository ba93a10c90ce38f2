/*
 * Draws a symbol or a text into a panel inside a larger window and compares the bounds of what was
 * painted with the expected pixels. Hits on lines are tested by geometry alone, without a picture.
 */
#include <gtest/gtest.h>

#include "gui/draw/ClippedViewPort.h"
#include "map2d/cycle/MapCanvas.h"
#include "support/MapApp.h"
#include "symbols/MapPainter.h"

namespace {

using irr::core::recti;

// A panel of 200 x 100 pixels at 300, 200, with 100 pixels a degree.
struct Painter : testing::Test, MapApp {
  Painter() { canvas.conditions.mapElementSize = 25; }
  recti paint(const std::function<void()>& draw) {
    const recti panel(300, 200, 500, 300);
    const auto picture = drawFrame(device.get(), 0xFF000080, [&] {
      const ClippedViewPort clipped(device->getVideoDriver(), &panel);
      draw();
    });
    return paintedArea(*picture, 0x000080);
  }

  MapPainter painter{*this};
  MapCanvas canvas{
      {}, {.centre = {0, 0}, .longitudePerPixel = 0.01, .latitudePerPixel = 0.01, .size = {200, 100}}};
};

TEST_F(Painter, ASymbolKeepsItsShapeAndATextStaysInThePanel) {
  irr::video::ITexture* wide = addTexture(device->getVideoDriver(), "wide", {{0xFFFFFFFF, 0xFFFFFFFF}}, 32);
  // Half a degree is 50 pixels right of the panel's middle, which gives 450, 250. The width is 25
  // * 1.6 = 40, and the height 20, as the image is twice as wide as high.
  EXPECT_EQ(paint([&] {
              painter.drawSingleMapElement(canvas, wide, {0.5, 0}, 1.6f);
            }),
            recti(430, 240, 470, 260));
  const recti text = paint([&] {
    painter.drawText(canvas, "XXIN XXIN", {0, 50}, 0xFFFFFFFF, {0.5f, 0.5f}, 0xFFFF0000);
  });
  EXPECT_EQ(text.UpperLeftCorner.X, 300);
  EXPECT_NEAR(text.getCenter().Y, 250, 1);
}

TEST_F(Painter, ALineIsHitWithinHalfASymbolOfItAndOnlyInThePanel) {
  // The limit is 12.5 pixels. The point 110, 60 is 14.1 from the line's end, and -1, 50 is on the
  // line but outside the panel.
  const std::pair<irr::core::vector2di, bool> cases[] = {
      {{20, 62}, true}, {{20, 63}, false}, {{112, 50}, true}, {{110, 60}, false}, {{-1, 50}, false}};
  for (const auto& [point, isHit] : cases)
    EXPECT_EQ(isMouseOverLine(canvas, {-50, 50, 100, 50}, point), isHit) << point.X << ", " << point.Y;
  EXPECT_TRUE(isMouseOverLine(canvas, {30, 30, 30, 30}, {35, 35}));
}

}  // namespace
