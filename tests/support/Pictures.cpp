/*
 * Turns frames into pictures and measures what is painted in them: colours at given places, areas,
 * and the directions of needles. drawFrame makes a picture, and the searches for a colour read it
 * through pixel, which answers -1 outside, so they may run over the edge without a check of their
 * own. Angles count clockwise from the top, while y grows downwards.
 */
#include "support/Pictures.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <sstream>
#include <string>

using irr::video::IImage;
using irr::video::SColor;

// Does nothing unless the environment names a folder and a test is running. The count goes on
// through the whole process, so several frames of one test get different names.
static void saveForTheEye(irr::video::IVideoDriver* driver, IImage* image) {
  const char* folder = std::getenv("VELMORA_PICTURES");
  const testing::TestInfo* test = testing::UnitTest::GetInstance()->current_test_info();
  if (!folder || !test) return;
  static int count = 0;
  std::string name =
      std::string(test->test_suite_name()) + "." + test->name() + "." + std::to_string(++count) + ".png";
  std::replace(name.begin(), name.end(), '/', '-');  // tests with parameters have a "/" in their names
  driver->writeImageToFile(image, (std::string(folder) + "/" + name).c_str());
}

engine::Ref<IImage> drawFrame(irr::IrrlichtDevice* device, SColor background,
                              const std::function<void()>& draw) {
  irr::video::IVideoDriver* driver = device->getVideoDriver();
  device->run();
  driver->beginScene(true, true, background);
  draw();
  // Grabbed before endScene, because the back buffer needn't hold the frame any more once it has
  // been presented.
  auto image = engine::Ref<IImage>::adopt(engine::grabFrame(driver));
  driver->endScene();
  saveForTheEye(driver, image.get());
  return image;
}

int pixel(const IImage& image, int x, int y) {
  // Signed, so that the comparisons below also hold for negative coordinates.
  const irr::core::dimension2di size(image.getDimension());
  const bool isInside = x >= 0 && y >= 0 && x < size.Width && y < size.Height;
  return isInside ? image.getPixel(x, y).color & 0xFFFFFF : -1;
}

// Walks over the size of a, so b must not be smaller. Only the mean of the three channels is
// compared, and a pixel counts from a difference of 31.
int countDifferences(const IImage& a, const IImage& b) {
  const irr::core::dimension2di size(a.getDimension());
  int count = 0;
  for (int y = 0; y < size.Height; ++y)
    for (int x = 0; x < size.Width; ++x) {
      const int difference = a.getPixel(x, y).getAverage() - b.getPixel(x, y).getAverage();
      count += std::abs(difference) > 30;
    }
  return count;
}

// Compares blue, green and red in turn. With a tolerance of 1, 0x102030 is like 0x111F30 but not
// like 0x122030.
static bool isAlike(int rgb, int otherRgb, int tolerance) {
  for (int shift = 0; shift <= 16; shift += 8)
    if (std::abs((rgb >> shift & 0xFF) - (otherRgb >> shift & 0xFF)) > tolerance) return false;
  return true;
}

// Collects all wrong dots before it fails, so one run shows the whole extent. Colours are written
// in hexadecimal and places in decimal.
testing::AssertionResult shows(const IImage& image, const std::vector<Dot>& dots, int tolerance) {
  std::ostringstream faults;
  for (const Dot& dot : dots) {
    const int seen = pixel(image, dot.x, dot.y);
    if (isAlike(seen, dot.colour, tolerance)) continue;
    faults << std::hex << "\n  " << seen << " instead of " << dot.colour << std::dec << " at " << dot.x
           << ", " << dot.y;
  }
  if (faults.str().empty()) return testing::AssertionSuccess();
  return testing::AssertionFailure() << faults.str();
}

irr::core::recti paintedArea(const IImage& image, int background, int rowsLeftOut) {
  const irr::core::dimension2di size(image.getDimension());
  // Begins inside out, so that the first painted pixel sets all four edges. If nothing is painted,
  // the rectangle stays that way, with its upper left corner at the picture's size and its lower
  // right at 0, 0.
  irr::core::recti area(size.Width, size.Height, 0, 0);
  for (int y = rowsLeftOut; y < size.Height - rowsLeftOut; ++y)
    for (int x = 0; x < size.Width; ++x)
      if (pixel(image, x, y) != background) {
        area.addInternalPoint(x, y);
        // The lower right corner lies just beyond the last pixel: a single pixel at 3, 5 gives the
        // area from 3, 5 to 4, 6.
        area.addInternalPoint(x + 1, y + 1);
      }
  return area;
}

irr::core::vector2df middleOf(const IImage& image, const irr::core::recti& part, int colour) {
  irr::core::vector2df sum(0, 0);
  int count = 0;
  for (int y = part.UpperLeftCorner.Y; y < part.LowerRightCorner.Y; ++y)
    for (int x = part.UpperLeftCorner.X; x < part.LowerRightCorner.X; ++x)
      if (pixel(image, x, y) == colour) {
        // Adds the middle of the pixel and not its corner, so a single pixel at 3, 5 has its
        // middle at 3.5, 5.5.
        sum += irr::core::vector2df(x + 0.5f, y + 0.5f);
        ++count;
      }
  return count ? sum / count : irr::core::vector2df(NAN, NAN);
}

// The unit vector of a direction in the picture: 0 degrees gives 0, -1, which is up, and 90
// degrees gives 1, 0, which is right.
static irr::core::vector2d<double> ahead(double degrees) {
  return {std::sin(degrees * irr::core::DEGTORAD64), -std::cos(degrees * irr::core::DEGTORAD64)};
}

static int pixelAt(const IImage& image, irr::core::vector2df centre, double radius, double degrees) {
  const irr::core::vector2d<double> offset = ahead(degrees) * radius;
  return pixel(image, centre.X + offset.X, centre.Y + offset.Y);
}

// Adds up unit vectors instead of averaging angles, which would fail where the numbers jump:
// pixels at 359 and 1 degrees give 0 and not 180. Without a matching pixel the sum has no length,
// and the result is NaN.
double directionOf(const IImage& image, irr::core::vector2df centre, double radius, int colour) {
  constexpr int tolerance = 8;
  irr::core::vector2d<double> sum(0, 0);
  for (double degrees = 0; degrees < 360; degrees += 0.1)
    if (isAlike(pixelAt(image, centre, radius, degrees), colour, tolerance)) sum += ahead(degrees);
  return sum.getLengthSQ() > 0 ? std::atan2(sum.X, -sum.Y) * irr::core::RADTODEG64 : NAN;
}

std::vector<double> whiteDirections(const IImage& image, irr::core::vector2df centre, double radius) {
  constexpr int steps = 3600;
  const auto isWhite = [&](int step) {
    return (pixelAt(image, centre, radius, step * 360. / steps) & 0xFF) > 0x80;
  };
  int black = 0;  // begins at a black pixel, so that no white arc is cut in two
  while (black < steps && isWhite(black)) ++black;
  std::vector<double> middles;
  int length = 0;  // length of the present arc
  // The last step is the first black pixel once more, which closes an arc that reaches up to it.
  // On a circle that is white all round no arc ever ends, so the list stays empty.
  for (int step = black; step <= black + steps; ++step) {
    // An arc is noticed one step after its end. If steps 10 to 12 are white, step is 13 and length
    // 3, so the middle is step 11, or 1.1 degrees. The remainder brings steps beyond the full
    // circle back below 360.
    if (!isWhite(step) && length) middles.push_back(std::fmod((step - (length + 1) / 2.) * 360 / steps, 360));
    length = isWhite(step) ? length + 1 : 0;
  }
  // An arc found after the full turn has a small angle but stands at the end of the list.
  std::ranges::sort(middles);
  return middles;
}

irr::video::ITexture* addTexture(irr::video::IVideoDriver* driver, const char* name,
                                 std::initializer_list<std::initializer_list<irr::u32>> rows,
                                 irr::u32 scale) {
  // The first row sets the width, so no other row may be shorter.
  const irr::core::dimension2du size(rows.begin()->size() * scale, rows.size() * scale);
  const auto image = engine::Ref<IImage>::adopt(driver->createImage(irr::video::ECF_A8R8G8B8, size));
  for (irr::u32 y = 0; y < size.Height; ++y)
    for (irr::u32 x = 0; x < size.Width; ++x)
      image->setPixel(x, y, SColor((rows.begin()[y / scale]).begin()[x / scale]));
  return driver->addTexture(name, image.get());
}
