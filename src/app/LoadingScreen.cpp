/*
 * Draws the start screen without a frame loop: each step raises the progress and draws one
 * complete frame. The picture's place follows from the screen's size, and the hints lie between
 * its lower part and the bar. Long hints are halved at spaces until they fit. One tip is picked at
 * construction and stays the same for the whole start.
 */
#include "app/LoadingScreen.h"

#include <algorithm>
#include <iterator>
#include <vector>

#include "core/text/Strings.h"
#include "core/time/Timing.h"
#include "gui/draw/Drawer2D.h"

using irr::core::recti;
using irr::video::SColor;

namespace {

// The constructor takes the number of tips from the array itself, so a new entry needs no other
// change.
const char* const tips[] = {
    "Install the practice region under the gear's \"Data\" to try everything out on the ground.",
    "Calibrate your sensors and don't move them during flight for best accuracy.",
    "Arbitrary flight plans can be created as a sequence of procedures (Direct, Approach, etc..).",
    "Worldwide terrain data needs ~30GB. Copy only the tiles of your area to save space.",
    "Where a sensor has nothing true to tell, its instrument says \"n/A\".",
    "Switch between North Up and Track Up by pressing the compass icon in the Moving Map.",
    "Move the cross inside the Moving Map to select elements. Its distance is indicated at the bottom.",
    "Calibrate for the installation error (difference of the aircraft vs sensor orientation).",
    "Calibrate for the gyroscope bias (error in gyroscope measurements).",
    "Zoom in to see more details in the Moving Map (Taxiways, POIs, Ground Geometry, ...).",
    "Put your own airstrip on the chart with the gear's \"Chart elements\".",
};
const wchar_t* const rotationHint =
    L"Hint: Turn your screen upright, and the pages follow with a layout of their own.";

// The place of the picture, which is twice as wide as it is high. The hints stand on its plain lower part.
recti picturePlace(int width, int height) {
  // The width is limited by the screen's width and by twice its height. On 1280 x 800 the side is
  // 1280, and the picture reaches from y 80 to 720; on 800 x 1280 the side is 800, and it reaches
  // from y 440 to 840.
  const int side = std::min(2 * height, width);
  return {width / 2 - side / 2, height / 2 - side / 4, width / 2 + side / 2, height / 2 + side / 4};
}

// The position of the space that is nearest to the line's middle; npos if there is none.
std::size_t findBreak(const std::wstring& line) {
  const auto isBlank = [&](std::size_t i) { return line[i] == L' ' || line[i] == L'\t'; };
  const std::size_t middle = line.size() / 2;
  // Searches outwards from the middle, to the right first. In "one two three" the middle is 6, and
  // the space at 7 is found at distance 1, which gives "one two" and "three". Index 0 is not
  // reached, so the first part is never empty, and both indexes stay inside the line. A line of
  // less than two characters gives npos.
  for (std::size_t distance = 0; distance < middle; ++distance) {
    if (isBlank(middle + distance)) return middle + distance;
    if (isBlank(middle - distance)) return middle - distance;
  }
  return std::wstring::npos;
}

// Adds the line, halved until the parts fit. So all parts have about the same length, which looks good when
// they are centred.
void appendWrapped(std::vector<std::wstring>& lines, const std::wstring& line, const irr::gui::IGUIFont& font,
                   irr::u32 width) {
  // A line that is too wide but has no space to break at is added whole, and so may be wider than
  // the area.
  const std::size_t blank =
      font.getDimension(line.c_str()).Width > width ? findBreak(line) : std::wstring::npos;
  if (blank == std::wstring::npos) {
    lines.push_back(line);
    return;
  }
  // The space itself is dropped, so both parts are shorter than the line and the recursion ends.
  // The first part must go first to keep the order of the words.
  appendWrapped(lines, line.substr(0, blank), font, width);
  appendWrapped(lines, line.substr(blank + 1), font, width);
}

}  // namespace

// The clock's milliseconds serve as a simple random choice of the tip.
LoadingScreen::LoadingScreen(irr::IrrlichtDevice* device, irr::video::ITexture* picture, float step)
    : device(device),
      picture(picture),
      step(step),
      tip(L"Hint: " + convertStringToWString(tips[getMilliSecs() % std::size(tips)])) {}

// The limit keeps the bar within its frame if there are more steps than expected: with a share of
// 0.4 the progress goes 0.4, 0.8, 1.
void LoadingScreen::nextStep() {
  progress = std::min(progress + step, 1.0f);
  drawLoadingScreen();
}

void LoadingScreen::finish() {
  progress = 1;
  drawLoadingScreen();
}

void LoadingScreen::drawLoadingScreen() {
  // Handles the window's messages, which no loop does yet. It stands before the return so that
  // this happens even when nothing is drawn.
  device->run();
  if (!picture || !device->isWindowActive()) return;

  irr::video::IVideoDriver* driver = device->getVideoDriver();
  const int width = driver->getScreenSize().Width, height = driver->getScreenSize().Height;
  const recti place = picturePlace(width, height);
  const SColor upper(0xFF476C8C), lower(0xFF233445);

  driver->beginScene(true, true, SColor(0xFF2E465B));
  driver->draw2DRectangle(recti(0, 0, width, height), upper, upper, lower, lower);
  drawPicture(place);
  // On 1280 x 800 the bar reaches from x 320 to 960 and from y 700 to 725.
  const int barTop = 7 * height / 8;
  drawLoadingBar(device, SColor(0x80FFFFFF),
                 recti(width / 2 - width / 4, barTop, width / 2 + width / 4, int(height * 7.25 / 8)),
                 progress);
  // The hints begin at 68% of the picture's height and end at the bar: on 1280 x 800 from y 80 +
  // 435 = 515 to 700.
  drawHints(recti(0, place.UpperLeftCorner.Y + int(0.68 * place.getHeight()), width, barTop));
  driver->endScene();
}

void LoadingScreen::drawPicture(const recti& place) {
  irr::video::IVideoDriver* driver = device->getVideoDriver();
  // This material belongs to the driver, not to this picture. It takes effect only between the two
  // calls of enableMaterial2D, so the second one is needed to keep later 2D drawing free of it.
  irr::video::SMaterialLayer& layer = driver->getMaterial2D().TextureLayer[0];
  layer.BilinearFilter = true;
  layer.TrilinearFilter = true;
  layer.AnisotropicFilter = 0;
  // Without clamping, the filter would mix in pixels from the opposite edge at the picture's
  // border.
  layer.TextureWrapU = layer.TextureWrapV = irr::video::ETC_CLAMP_TO_EDGE;
  driver->enableMaterial2D(true);
  driver->draw2DImage(picture, place, recti({0, 0}, picture->getOriginalSize()), nullptr, nullptr, true);
  driver->enableMaterial2D(false);
}

void LoadingScreen::drawHints(const recti& area) {
  irr::gui::IGUIEnvironment* environment = device->getGUIEnvironment();
  irr::gui::IGUIFont* font = environment->getSkin()->getFont();
  // The engine's own font is too small to be read on a cockpit's screen.
  if (font == environment->getBuiltInFont()) return;

  std::vector<std::wstring> lines;
  appendWrapped(lines, rotationHint, *font, area.getWidth());
  // An empty line separates the two hints.
  lines.emplace_back();
  appendWrapped(lines, tip, *font, area.getWidth());

  const int lineHeight = font->getDimension(tip.c_str()).Height;
  // Centres the block: three lines of 20 in an area from y 515 to 700 leave 125 free, so the text
  // starts at 577. If the lines need more than the area's height, they stand out above and below
  // it.
  int y = area.UpperLeftCorner.Y + (area.getHeight() - int(lines.size()) * lineHeight) / 2;
  for (const std::wstring& line : lines) {
    font->draw(line.c_str(), recti(0, y, area.getWidth(), y + lineHeight), SColor(0xFFFFFFFF), true, true);
    y += lineHeight;
  }
}
