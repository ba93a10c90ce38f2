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

  // Centred on the position, in the drawer's colour; the longer side is `scale` usual symbols long. The shape
  // is the picture's own unless one is given. Nothing without a picture.
  void drawSingleMapElement(const IMapView& map, irr::video::ITexture* picture, const ChartPosition& position,
                            float scale, std::optional<irr::core::dimension2di> shape = std::nullopt) const;
  // Centred on the line. A width below 1 is the picture's height; without a picture the line is plain. The
  // arrow, in its middle, points to its end.
  void drawLine(const irr::core::line2df& line, irr::video::ITexture* picture, irr::video::SColor colour,
                int width, bool withArrow = false) const;
  // One line of UTF-8. `align` is the point of the text that lands on `place`, in shares of its size.
  void drawText(const IMapView& map, const std::string& text, const irr::core::vector2di& place,
                irr::video::SColor colour, const irr::core::vector2df& align,
                std::optional<irr::video::SColor> plate = std::nullopt) const;

  // For whoever looks for a fault: a cell's outline, and a blinking X with a line along a direction in
  // degrees.
  void drawAreaBorder(const IMapView& map, const IArea& area) const;
  void drawDebugPoint(const IMapView& map, const ChartPosition& position,
                      std::optional<double> direction) const;

 private:
  void drawPlate(const IMapView& map, irr::core::recti text, irr::video::SColor colour,
                 const irr::core::recti& clip) const;

  ICommonAppContext& app;
  irr::video::ITexture* arrow;
};

// Whether a finger at that point of the panel means the line. None outside the panel does.
bool isMouseOverLine(const IMapView& map, const irr::core::line2df& line, const irr::core::vector2di& point);

// At a right angle to the vector, of no particular length.
irr::core::vector2df calcOrtho(const irr::core::vector2df& vector);
