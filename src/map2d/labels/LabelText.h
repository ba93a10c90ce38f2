#pragma once

#include "gui/draw/MeshBuffer2D.h"
#include "symbols/LabelRequest.h"

class FlexibleFont;
class ICommonAppContext;
struct MapConditions;

// A label's text and its plate, laid out once. It must be deleted before the application's font.
class LabelText {
 public:
  LabelText(ICommonAppContext& app, const TextLabel& label, const MapConditions& map,
            irr::video::ITexture* platePicture);

  // The size in pixels, including the plate's rim.
  irr::core::dimension2df getSize() const { return size; }
  // `middle` counts from the corner of `panel`, which is the driver's viewport.
  void draw(const irr::core::vector2df& middle, const irr::core::recti& panel);

 private:
  void layOutPlate(const TextLabel& label, float rim, irr::video::ITexture* picture);

  ICommonAppContext& app;
  FlexibleFont& font;
  MeshBuffer2D letters, plate;
  irr::core::vector2df scale, middleInTexels;
  irr::core::dimension2df size;
  float keyline;
  irr::video::SColor keylineColour;
};
