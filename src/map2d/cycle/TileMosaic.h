#pragma once

#include <vector>

#include "map2d/cycle/MosaicLayout.h"

class IPlanningContext;
class SharedRenderTargets;
struct MapFrame;

// The textures that hold a map's drawn chart. Maps on different pages share them, since only one page is
// shown at a time.
class TileMosaic {
 public:
  TileMosaic(IPlanningContext& context, const MosaicLayout& layout);
  ~TileMosaic();
  TileMosaic(const TileMosaic&) = delete;
  TileMosaic& operator=(const TileMosaic&) = delete;

  // False when the driver couldn't make all the textures: nothing below can be used then.
  bool isComplete() const { return int(tiles.size()) == layout.getTileCount(); }
  const MosaicLayout& getLayout() const { return layout; }

  // Empties the tiles and lays them round the view. Afterwards a tile is the driver's render target, as after
  // `drawInto`.
  void restart(const MapFrame& frame);
  void drawInto(int tile);
  void draw(const MapFrame& frame);

 private:
  IPlanningContext& context;
  irr::video::IVideoDriver* driver;
  SharedRenderTargets& lender;
  int page;
  MosaicLayout layout;
  std::vector<irr::video::ITexture*> tiles;
};
