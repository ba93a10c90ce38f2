#pragma once

#include <optional>

#include "engine/Ref.h"
#include "symbols/MapProjection.h"
#include "terrain/requests/ITerrainImageReceiver.h"

class IPanelContext;
class MapView;
class TerrainManager;

// The ground's heights round a view, as a texture for the terrain shaders. New heights take some frames to
// arrive. They are requested before the view reaches the edge of the present ones, which are shown until
// then.
class GroundImage : public ITerrainImageReceiver {
 public:
  struct Answer {
    irr::video::ITexture* texture;  // null where there is no terrain
    ChartRectangle place;
    bool hasGaps;                    // heights are missing in part of the image
    float lowest, average, highest;  // metres
  };

  // `side` is the texture's width and height. `reach` is how many pixels of the map it covers beyond each
  // edge of the panel.
  GroundImage(IPanelContext& context, irr::u32 side, int reach);
  ~GroundImage() override;
  GroundImage(const GroundImage&) = delete;
  GroundImage& operator=(const GroundImage&) = delete;

  // Called once a frame. Requests new heights after a zoom, and when the view has moved by half of the reach.
  void update(const MapView& view);
  // Must be called when the terrain's data may have changed.
  void invalidate() { asked.reset(); }

  bool isAwaited() const { return isAnswerDue; }
  const std::optional<Answer>& getAnswer() const { return answer; }
  // Whether the answer covers all that the panel shows.
  bool covers(const MapView& view) const;
  // Whether the answer says that there is no terrain at the middle of the view.
  bool hasNoDataFor(const MapView& view) const;
  bool hasTerrain() const { return getTerrain() != nullptr; }

  void OnTerrainImageResult(const ChartPosition& northWest, const ChartPosition& southEast,
                            irr::video::IImage* filled, bool allUndefined, float lowest, float average,
                            float highest) override;

 private:
  TerrainManager* getTerrain() const;
  bool willLast(const MapProjection& needed) const;
  void ask(TerrainManager& terrain, const MapProjection& needed);
  void removeTexture();

  IPanelContext& context;
  irr::video::IVideoDriver* driver;
  irr::u32 side;
  int reach;
  engine::Ref<irr::video::IImage> image;  // null before the first request
  std::optional<MapProjection> asked;
  bool isAnswerDue = false;
  std::optional<Answer> answer;
};
