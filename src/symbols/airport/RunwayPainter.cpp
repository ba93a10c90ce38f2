#include "symbols/airport/RunwayPainter.h"

#include <algorithm>

#include "chart/elements/airport/Runway.h"

static irr::video::SColor colourOf(const Runway& runway) {
  if (runway.isHard()) return 0xFF000000;
  return runway.isWater() ? 0xFF0000FF : runway.Type == Runway::GRASS ? 0xFF008000 : 0xFF784600;
}

// All rims come first, so that none cuts a crossing runway.
void RunwayPainter::draw(const std::vector<RunwayLine>& runways, int symbolSide) const {
  constexpr int keyline = 2;  // without it a dark runway is lost on dark ground
  const int leastWidth = symbolSide / 5, lights = symbolSide / 3 - leastWidth;
  for (const auto& [runway, end0, end1, trueWidth] : runways)
    line.drawLine(end0, end1, std::max(leastWidth, trueWidth) + (runway->hasLights ? lights : keyline),
                  runway->hasLights ? 0xFFFFFF00 : 0xFFDCDCDC);
  for (const auto& [runway, end0, end1, trueWidth] : runways)
    line.drawLine(end0, end1, std::max(leastWidth, trueWidth), colourOf(*runway));
}
