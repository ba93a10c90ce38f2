#pragma once

#include "gui/draw/MeshBuffer2D.h"
#include "map2d/layers/GroundImage.h"

class IPlanningContext;
class OGLTerrain2DCB;
struct MapFrame;

// The shaded ground of a map, in warning colours where it comes near the aircraft. Where the pilot has moved
// the map off its heights, coarser ones of the surroundings stand in until new ones have come.
class TerrainLayer {
 public:
  enum Cover {
    WHOLE,    // there are heights for all that the panel shows
    NO_DATA,  // there are none to be had, or not for all of it
    AWAITED,
  };

  TerrainLayer(IPlanningContext& context, const MapView& view);

  // There may be other terrain now.
  void invalidate();
  // Asks for new heights where the view needs them.
  void update(const MapView& view);
  // Over a raster chart only the shading and the warnings.
  void draw(const MapFrame& frame, bool isOverRaster);
  Cover getCover(const MapView& view) const;

 private:
  void prepareShader(OGLTerrain2DCB& shader, const GroundImage::Answer& heights, const MapFrame& frame) const;
  // That part of a texture that lies at `place`; both in pixels.
  void drawPart(irr::video::ITexture* heights, const irr::core::rectf& place, const irr::core::rectf& part);

  IPlanningContext& context;
  GroundImage coarse, fine;
  MeshBuffer2D quad;
};
