#pragma once

#include <vector>

#include "symbols/SymbolPicture.h"

struct Runway;

// A runway on the screen.
struct RunwayLine {
  const Runway* runway;
  irr::core::vector2di end0, end1;
  int trueWidth = 0;  // pixels
};

// Draws runways as bars in the colour of their surface, with a yellow rim where they have lights.
class RunwayPainter {
 public:
  explicit RunwayPainter(ICommonAppContext& app) : line(app, "line") {}

  // The bars are as wide as suits the symbols round them, unless the runway is wider in truth.
  void draw(const std::vector<RunwayLine>& runways, int symbolSide) const;

 private:
  SymbolPicture line;
};
