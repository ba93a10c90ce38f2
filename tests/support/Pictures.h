#pragma once

#include <gtest/gtest.h>

#include <functional>
#include <vector>

#include "engine/Engine.h"
#include "engine/Ref.h"

// Draws one frame in the window, and gives its picture. To look at it yourself, set VELMORA_PICTURES to a
// folder: each frame is saved there, named after its test.
engine::Ref<irr::video::IImage> drawFrame(irr::IrrlichtDevice* device, irr::video::SColor background,
                                          const std::function<void()>& draw);

// The pixel as 0xRRGGBB: a failed comparison is then readable in hexadecimal. Outside the picture -1.
int pixel(const irr::video::IImage& image, int x, int y);

// The number of pixels that differ. Small differences at the edges of letters don't count.
int countDifferences(const irr::video::IImage& a, const irr::video::IImage& b);

struct Dot {
  int x, y, colour;  // 0xRRGGBB
};

// Whether the picture has these colours at these places, give or take the tolerance in each channel.
testing::AssertionResult shows(const irr::video::IImage& image, const std::vector<Dot>& dots,
                               int tolerance = 1);

// The smallest rectangle that contains all pixels that don't have the background's colour. `rowsLeftOut` rows
// at the top and at the bottom don't count.
irr::core::recti paintedArea(const irr::video::IImage& image, int background, int rowsLeftOut = 0);

// The middle of all pixels of this colour in that part of the picture; NaN if there are none.
irr::core::vector2df middleOf(const irr::video::IImage& image, const irr::core::recti& part, int colour);

// The direction in which the circle has this colour: in degrees clockwise from 12 o'clock, from -180 to 180.
// It reads a needle, for example. NaN if the circle has no such pixel.
double directionOf(const irr::video::IImage& image, irr::core::vector2df centre, double radius, int colour);

// The directions in which the circle is white, to read several needles: in degrees clockwise from 12 o'clock,
// from 0 to 360 and in ascending order.
std::vector<double> whiteDirections(const irr::video::IImage& image, irr::core::vector2df centre,
                                    double radius);

// A texture from rows of texels, 0xAARRGGBB, each enlarged to a square of `scale` texels.
irr::video::ITexture* addTexture(irr::video::IVideoDriver* driver, const char* name,
                                 std::initializer_list<std::initializer_list<irr::u32>> rows, irr::u32 scale);
