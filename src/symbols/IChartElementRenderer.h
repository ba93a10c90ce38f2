#pragma once

#include <string>
#include <vector>

#include "engine/Engine.h"

class IChartElement;
class IMap3D;
class IMapView;
struct MapConditions;
struct StaticRecord;
namespace units {
class UnitConverter;
}

// How one type of chart element is drawn, hit and named, in every view. All views share the one renderer of a
// type, so it remembers nothing about what it has drawn. It is given only elements and records of its own
// type, and leaves the drawer and the font as it found them. Main thread only.
class IChartElementRenderer {
 public:
  struct Titles {
    std::wstring title, subtitle;
  };

  virtual ~IChartElementRenderer() = default;

  // Draws the element by itself, fitted into that rectangle of the screen.
  virtual void renderSketch(const IChartElement&, const irr::core::recti& /*place*/) {}

  // Whether the element may have to be drawn, asked before it is loaded. Never false for an element that
  // render2D would draw.
  virtual bool isPotentiallyRenderable(int index, const MapConditions& map, const StaticRecord&) const = 0;
  // Elements of lower priority are drawn first, and so lie underneath.
  virtual int getPriority(const IChartElement&) const { return 0; }
  // A map hands over each element once in a pass, in however many leaves it lies. The selected element is
  // drawn once more in every frame, over the finished chart.
  virtual void render2D(const IChartElement&, IMapView& map, int index, bool selected) = 0;
  // Called after all shapes of the pass are drawn, and only where the map is near enough for texts.
  virtual void render2DText(const IChartElement&, IMapView&, int /*index*/) {}

  // OnPreDrawing2D is called when a drawing of the chart begins. The drawing has a pass for each tile; a
  // pass may take several frames, and the passes of two maps may take turns.
  virtual void OnPreDrawing2D() {}
  virtual void OnPreRender2D() {}
  virtual void OnPostPriority2D(IMapView&, int /*priority*/) {}
  virtual void OnPostRender2D() {}

  // Whether the element looks different since the aircraft has climbed or sunk. The first function is asked
  // before the element is loaded, the second with the loaded element.
  virtual bool may2DMapPotentiallyChange(const MapConditions&, const StaticRecord&, double /*fromMetres*/,
                                         double /*toMetres*/) const {
    return false;
  }
  virtual bool will2DMapChange(const MapConditions&, const IChartElement&, double /*fromMetres*/,
                               double /*toMetres*/) const {
    return false;
  }

  // The counterparts of isPotentiallyRenderable and render2D for a 3D view, called in each of its frames. Few
  // types are shown there.
  virtual bool isPotentiallyRenderable3D(int /*index*/, const IMap3D&, const StaticRecord&) const {
    return false;
  }
  virtual void render3D(const IChartElement&, IMap3D&, int /*index*/) {}

  // Whether the finger at `point`, which counts from the corner of the map's panel, means the element.
  virtual bool isMouseOver2D(const IMapView& map, const IChartElement&, int index,
                             const irr::core::vector2di& point) const = 0;
  // The elements under the map's cross are listed from the highest of these priorities down.
  virtual int getSelectPriority(const IChartElement&) const { return 0; }

  // The element's line in that list, and further lines below it, in UTF-8. The line is the element's short
  // label unless overridden.
  virtual std::string getSelectionListLabel(const IChartElement&, const units::UnitConverter&) const;
  virtual std::vector<std::string> getSelectionListDetails(const IChartElement&, const units::UnitConverter&,
                                                           bool /*highlighted*/) const {
    return {};
  }
  virtual Titles getTitles(const IChartElement&, const units::UnitConverter&) const;
};
