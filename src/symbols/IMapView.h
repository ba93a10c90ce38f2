#pragma once

#include "symbols/LabelRequest.h"
#include "symbols/MapConditions.h"
#include "symbols/MapProjection.h"

// A map, as a renderer sees it for the length of one call. The driver's viewport is the projection's
// rectangle then: one of the map's tiles, or its panel for the selected element and for hit tests. It is
// always north up; the map turns the finished picture.
class IMapView {
 public:
  virtual ~IMapView() = default;

  virtual const MapConditions& getConditions() const = 0;
  virtual const MapProjection& getProjection() const = 0;

  // An element can lie in several tiles, but asks for its labels once. True when that is to be skipped: it
  // has been done in this drawing of the chart, or the element is drawn as the selected one.
  virtual bool handleOneTimeRenderLock(int elementIndex, bool selected) = 0;
  virtual void addRGDText(const TextLabel& label) = 0;
  virtual void addRGDCallback(const CallbackLabel& label) = 0;
};
