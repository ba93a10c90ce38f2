#pragma once

#include <optional>

#include "engine/Ref.h"
#include "gui/draw/MeshBuffer2D.h"
#include "symbols/MapProjection.h"
#include "terrain/requests/ITerrainImageReceiver.h"

class IPlanningContext;
class MapView;
class OGLTerrain2DCB;
class TerrainManager;
struct MapFrame;

// The shaded ground of a map, in warning colours where it comes near the aircraft. Its heights are asked for
// ahead of need; until they have come, the former ones are drawn at their place.
class TerrainLayer : public ITerrainImageReceiver {
 public:
  explicit TerrainLayer(IPlanningContext& context);
  ~TerrainLayer() override;
  TerrainLayer(const TerrainLayer&) = delete;
  TerrainLayer& operator=(const TerrainLayer&) = delete;

  // There may be other terrain now.
  void invalidate() { asked.reset(); }
  // Asks for new heights where the view needs them.
  void update(const MapView& view);
  // Over a raster chart only the shading and the warnings.
  void draw(const MapFrame& frame, bool isOverRaster);
  // Whether nothing below it can be seen.
  bool hidesPanel(const MapView& view) const;

  void OnTerrainImageResult(const ChartPosition& northWest, const ChartPosition& southEast,
                            irr::video::IImage* filled, bool allUndefined, float lowest, float average,
                            float highest) override;

 private:
  struct Ground {
    irr::video::ITexture* texture;
    ChartRectangle place;
    float lowest, average, highest;
  };

  TerrainManager* getTerrain() const;
  void removeGround();
  void prepareShader(OGLTerrain2DCB& shader, const MapFrame& frame) const;

  IPlanningContext& context;
  irr::video::IVideoDriver* driver;
  engine::Ref<irr::video::IImage> image;
  std::optional<MapProjection> asked;  // what the last request covers, with its margin
  std::optional<Ground> ground;
  MeshBuffer2D quad;
};
