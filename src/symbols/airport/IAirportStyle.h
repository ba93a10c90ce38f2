#pragma once

#include "symbols/LabelRequest.h"

class AirportElement;

// How an airport looks on a dark or on a light chart, while it is too small for its runways.
class IAirportStyle {
 public:
  virtual ~IAirportStyle() = default;

  virtual void render2DIcon(const AirportElement& airport, const irr::core::vector2di& centre,
                            int side) const = 0;
  // The caller sets the anchors of both labels.
  virtual TextLabel getLabel(const AirportElement& airport, std::wstring text) const = 0;
  virtual TextLabel getRunwayLabel(std::wstring designator, bool hasBackground) const = 0;

 protected:
  // The label of a runway's end over a raster chart, the same in all styles.
  static TextLabel whiteOnDarkPlate(std::wstring text) {
    return {.text = std::move(text), .anchor = {}, .drawBackground = true, .backgroundColour = 0xFF404040};
  }
};
