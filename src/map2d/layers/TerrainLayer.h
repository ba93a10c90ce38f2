#pragma once

#include "gui/draw/MeshBuffer2D.h"
#include "map2d/layers/GroundImage.h"

class IPlanningContext;
class Terrain2DCallback;
struct MapFrame;

// The shaded ground of a map, in warning colours where it comes near the aircraft's altitude. Fine heights
// cover the panel. Where the pilot has moved the map beyond them, coarser ones of a wider area are shown
// until new fine ones have arrived.
class TerrainLayer {
 public:
  enum Cover {
    WHOLE,    // there are heights for all that the panel shows
    NO_DATA,  // heights are missing for a part of the panel or all of it
    AWAITED,
  };

  TerrainLayer(IPlanningContext& context, const MapView& view);

  // Must be called when the terrain's data may have changed.
  void invalidate();
  // Requests new heights if the view needs them.
  void update(const MapView& view);
  // Draws the ground. Over a raster chart it draws only the shading and the warnings.
  void draw(const MapFrame& frame, bool isOverRaster);
  Cover getCover(const MapView& view) const;

 private:
  void prepareShader(Terrain2DCallback& shader, const GroundImage::Answer& heights,
                     const MapFrame& frame) const;
  // Draws a part of the texture. `place` is where the whole texture lies on the map; both are in pixels.
  void drawPart(irr::video::ITexture* heights, const irr::core::rectf& place, const irr::core::rectf& part);

  IPlanningContext& context;
  GroundImage coarse, fine;
  MeshBuffer2D quad;
};
