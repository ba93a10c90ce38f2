#pragma once

#include <optional>

#include "engine/Ref.h"
#include "symbols/MapProjection.h"
#include "terrain/requests/ITerrainImageReceiver.h"

class IPanelContext;
class MapView;
class TerrainManager;

// The ground's heights round a view, as a texture for the terrain shaders. They take some frames to come, and
// are asked for while there is still ground to go on with; meanwhile the former ones keep their place.
class GroundImage : public ITerrainImageReceiver {
 public:
  struct Answer {
    irr::video::ITexture* texture;  // null where there is no terrain
    ChartRectangle place;
    bool hasGaps;                    // in the terrain
    float lowest, average, highest;  // metres
  };

  // `side` is the texture's; `reach` is how many pixels of the map it goes on beyond the panel.
  GroundImage(IPanelContext& context, irr::u32 side, int reach);
  ~GroundImage() override;
  GroundImage(const GroundImage&) = delete;
  GroundImage& operator=(const GroundImage&) = delete;

  // Once a frame. Asks anew after a zoom, and when half of the reach is used up.
  void update(const MapView& view);
  // There may be other terrain now.
  void invalidate() { asked.reset(); }

  bool isAwaited() const { return isAnswerDue; }
  const std::optional<Answer>& getAnswer() const { return answer; }
  // Whether the answer is for all that the panel shows.
  bool covers(const MapView& view) const;
  // Whether the answer is that the middle of the view has no terrain.
  bool hasNoDataFor(const MapView& view) const;
  bool canBeAskedFor() const { return getTerrain() != nullptr; }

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
  engine::Ref<irr::video::IImage> image;  // from the first question on
  std::optional<MapProjection> asked;
  bool isAnswerDue = false;
  std::optional<Answer> answer;
};
