#pragma once

#include <memory>
#include <span>

#include "engine/Engine.h"
#include "procedures/profile/PointCall.h"

class IChartProvider;

// The legs as so many samples, evenly spread, without the ground. Null where they have fewer than two points.
std::unique_ptr<PointCall> createPointCallFromProcedures(std::span<const std::unique_ptr<IProcedure>> legs,
                                                         unsigned sampleCount);

// The route that is still to be flown, seen from the side: asks the terrain for the ground under it, and
// keeps the answer. Main thread only.
class RouteProfile : private ITerrainPointCallback {
 public:
  static constexpr unsigned pictureRows = 256;

  // It takes about a sample for each pixel of the screen's width. Without a driver there is no picture.
  RouteProfile(IChartProvider& chart, irr::video::IVideoDriver* driver);
  ~RouteProfile() override;

  // In place of the profile that there is. It points to the legs: clear it before one of them goes.
  void request(std::span<const std::unique_ptr<IProcedure>> legs, bool keepAirspaces);
  void clear();

  // Null from each request until the terrain has answered.
  PointCall* get() const { return isAnswered ? call.get() : nullptr; }
  // Another one for each profile.
  unsigned getSerialNumber() const { return serialNumber; }
  // The ground, a column for each sample, from its lowest point at the bottom to its highest at the top; the
  // sky is transparent. It goes with the profile.
  irr::video::ITexture* getTexture();

 private:
  void OnPointCallResult(HeightProfile answered) override;

  IChartProvider& chart;
  irr::video::IVideoDriver* driver;
  unsigned sampleCount;
  std::unique_ptr<PointCall> call;
  bool isAnswered = false;
  unsigned serialNumber = 0;
  irr::video::ITexture* texture = nullptr;  // painted when it is first asked for
};
