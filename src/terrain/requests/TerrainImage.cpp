/*
 * Samples the terrain once per pixel and packs height and slope into one number. The heights of
 * all pixels must be written first, since a normal is worked out from the neighbours on each side.
 * Pixels are appended, so the question must come without any.
 */
#include "terrain/requests/TerrainImage.h"

#include <algorithm>

#include "core/math/Angles.h"
#include "core/math/Geodesy.h"
#include "terrain/tree/TerrainHeights.h"

static constexpr int codeOfSeaLevel = 12000;
static constexpr int highestCode = TerrainImage::unknownGround - 1;

// From one pixel to the next, eastward and southward.
static ChartPosition getStep(const TerrainImage& image) {
  // The corners' pixels lie on the corners themselves, so there is one step fewer than pixels: 101
  // pixels over one degree are 0.01 degrees apart. A single row or column would divide by 0.
  return {Angle0to360Inclusive(image.southEast.longitude - image.northWest.longitude) / (image.width - 1),
          (image.southEast.latitude - image.northWest.latitude) / (image.height - 1)};
}

static void writeHeights(TerrainImage& image, TerrainHeights& terrain) {
  const double count = double(image.width) * image.height;
  const double density = count / calcSquareKilometresBetween(image.northWest, image.southEast);
  const ChartPosition step = getStep(image);
  double sum = 0, known = 0;
  image.pixels.reserve(std::size_t(count));
  for (int row = 0; row < image.height; ++row)
    for (int column = 0; column < image.width; ++column) {
      const std::optional<float> ground =
          terrain.getHeight({image.northWest.longitude + column * step.longitude,
                             image.northWest.latitude + row * step.latitude},
                            density);
      if (!ground) {
        image.pixels.push_back(codeOfSeaLevel | TerrainImage::unknownGround);
        continue;
      }
      // The clamp keeps the code within the 15 bits below `unknownGround`. Fractions are cut off
      // towards 0, so -3.7 m becomes 11997.
      image.pixels.push_back(std::uint32_t(std::clamp(codeOfSeaLevel + int(*ground), 0, highestCode)));
      image.lowest = std::min(image.lowest, *ground);
      image.highest = std::max(image.highest, *ground);
      sum += *ground;
      ++known;
    }
  image.allUndefined = known == 0;
  image.average = float(sum / std::max(known, 1.0));
}

// Rounds to the nearest step: -1 gives 0, 0 gives 128 and 1 gives 255.
static std::uint32_t encodeNormalPart(float part) { return std::uint32_t((0.5f + 0.5f * part) * 255 + 0.5f); }

static void writeNormals(TerrainImage& image) {
  const ChartPosition step = getStep(image);
  const irr::core::vector3df stepMetres = toLocalFrameFloat(
      image.northWest, {image.northWest.longitude + step.longitude, image.northWest.latitude + step.latitude},
      0);
  const auto codeAt = [&](int column, int row) {
    // The mask is needed because the pixels before this one already hold their normals in the
    // upper bits. It also removes the mark of unknown ground, which leaves sea level.
    return int(image.pixels[row * image.width + column] & highestCode);
  };
  for (int row = 0; row < image.height; ++row)
    for (int column = 0; column < image.width; ++column) {
      // At the image's edge the pixel itself stands in for the missing neighbour, and the distance
      // shrinks from two steps to one.
      const int up = std::max(row - 1, 0), down = std::min(row + 1, image.height - 1);
      const int left = std::max(column - 1, 0), right = std::min(column + 1, image.width - 1);
      const irr::core::vector3df eastward((right - left) * stepMetres.X,
                                          codeAt(right, row) - codeAt(left, row), 0);
      const irr::core::vector3df southward(0, codeAt(column, down) - codeAt(column, up),
                                           (down - up) * stepMetres.Z);
      const irr::core::vector3df normal = eastward.crossProduct(southward).normalize();
      image.pixels[row * image.width + column] |=
          encodeNormalPart(normal.X) << 24 | encodeNormalPart(normal.Z) << 16;
    }
}

void fillTerrainImage(TerrainImage& image, TerrainHeights& terrain) {
  constexpr float beyondAnyGround = 40000;
  // Any known height replaces these at once. If there is none, they stay, and `allUndefined`
  // tells.
  image.lowest = beyondAnyGround;
  image.highest = -beyondAnyGround;
  if (image.width <= 1 || image.height <= 1) return;
  writeHeights(image, terrain);
  writeNormals(image);
}

bool hasUnknownGround(std::span<const std::uint32_t> pixels) {
  return std::ranges::any_of(pixels,
                             [](std::uint32_t pixel) { return (pixel & TerrainImage::unknownGround) != 0; });
}
