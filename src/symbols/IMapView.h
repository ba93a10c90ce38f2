#pragma once

#include "symbols/LabelRequest.h"
#include "symbols/MapConditions.h"
#include "symbols/MapProjection.h"

// A map, as a renderer sees it for the length of one call. During the call the driver's viewport is the
// rectangle of the projection: one of the map's tiles, or the map's panel for the selected element and for
// hit tests. It is always north up; the map turns the finished picture.
class IMapView {
 public:
  virtual ~IMapView() = default;

  virtual const MapConditions& getConditions() const = 0;
  virtual const MapProjection& getProjection() const = 0;

  // True when the element must not ask for its labels: it has done so already in this drawing of the chart,
  // as it can lie in several tiles, or it is drawn as the selected one.
  virtual bool areLabelsTaken(int elementIndex, bool selected) = 0;
  virtual void addTextLabel(const TextLabel& label) = 0;
  virtual void addCallbackLabel(const CallbackLabel& label) = 0;
};
