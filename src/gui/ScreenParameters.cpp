/*
 * Derives the sizes of controls in pixels from the geometric mean of the screen's sides, rounded
 * to whole pixels.
 */
#include "gui/ScreenParameters.h"

#include <cmath>

double calculateMeanSide(const irr::core::dimension2du& size) {
  return std::sqrt(double(size.Width) * size.Height);
}

ScreenParameters calculateScreenDependentParams(const irr::core::dimension2du& size) {
  // Shares of the mean side.
  constexpr double buttonWidth = 0.12649, buttonHeight = 0.049410625, elementWidth = 0.37947;
  // For 1920 x 1080 the mean side is 1440: a button becomes 182 by 71 and an element 546 wide.
  const double meanSide = calculateMeanSide(size);

  ScreenParameters screen;
  screen.screenWidth = int(size.Width);
  screen.screenHeight = int(size.Height);
  screen.screenArea = screen.screenWidth * screen.screenHeight;
  screen.recommendedButtonWidth = int(std::lround(meanSide * buttonWidth));
  screen.recommendedButtonHeight = int(std::lround(meanSide * buttonHeight));
  screen.recommendedElementWidth = int(std::lround(meanSide * elementWidth));
  screen.portrait = size.Height > size.Width;
  return screen;
}
