#pragma once

#include <optional>
#include <string>

#include "core/math/ChartPosition.h"
#include "engine/Engine.h"

class IArea;
class ICommonAppContext;
class IMapView;

// Draws symbols, lines and plain texts onto a map, in pixels of the map's projection. It leaves the drawer as
// it found it.
class MapPainter {
 public:
  explicit MapPainter(ICommonAppContext& app);

  // Draws a picture centred on the position, in the drawer's colour; its longer side is `scale` usual symbols
  // long. It keeps the picture's proportions unless `shape` gives others. A null picture draws nothing.
  void drawSingleMapElement(const IMapView& map, irr::video::ITexture* picture, const ChartPosition& position,
                            float scale, std::optional<irr::core::dimension2di> shape = std::nullopt) const;
  // Draws a strip along the line, with the line in its middle. A width below 1 means the picture's height;
  // without a picture the strip has a plain colour. The arrow is in the middle of the line, and points to its
  // end.
  void drawLine(const irr::core::line2df& line, irr::video::ITexture* picture, irr::video::SColor colour,
                int width, bool withArrow = false) const;
  // Draws one line of UTF-8. `align` is the point of the text that lands on `place`, in shares of the text's
  // size.
  void drawText(const IMapView& map, const std::string& text, const irr::core::vector2di& place,
                irr::video::SColor colour, const irr::core::vector2df& align,
                std::optional<irr::video::SColor> plate = std::nullopt) const;

  // For debugging: a cell's outline, and a blinking X with a line in a direction in degrees.
  void drawAreaBorder(const IMapView& map, const IArea& area) const;
  void drawDebugPoint(const IMapView& map, const ChartPosition& position,
                      std::optional<double> direction) const;

 private:
  void drawPlate(const IMapView& map, irr::core::recti text, irr::video::SColor colour,
                 const irr::core::recti& clip) const;

  ICommonAppContext& app;
  irr::video::ITexture* arrow;
};

// Whether a finger at that point of the panel means the line. False outside the panel.
bool isMouseOverLine(const IMapView& map, const irr::core::line2df& line, const irr::core::vector2di& point);

// A vector at a right angle to the given one, of no particular length.
irr::core::vector2df calcPerpendicular(const irr::core::vector2df& vector);
