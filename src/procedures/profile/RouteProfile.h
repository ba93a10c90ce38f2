#pragma once

#include <memory>
#include <span>

#include "engine/Engine.h"
#include "procedures/profile/SideProfile.h"

class IChartProvider;

// Samples the legs' paths at `sampleCount` evenly spread places, without the ground. Null when the paths have
// fewer than two points.
std::unique_ptr<SideProfile> createSideProfile(std::span<const std::unique_ptr<IProcedure>> legs,
                                               unsigned sampleCount);

// The route that is still to be flown, seen from the side: asks the terrain for the ground under it, and
// keeps the answer. Main thread only.
class RouteProfile : private IHeightProfileReceiver {
 public:
  static constexpr unsigned pictureRows = 256;

  // A profile has about one sample for each pixel of the screen's width. Without a driver there is no
  // picture.
  RouteProfile(IChartProvider& chart, irr::video::IVideoDriver* driver);
  ~RouteProfile() override;

  // Replaces the profile by one of these legs. A profile points to its legs: clear it before one of them is
  // removed.
  void request(std::span<const std::unique_ptr<IProcedure>> legs, bool keepAirspaces);
  void clear();
  // For legs of which only the altitudes have changed: ground and airspaces stay as they are.
  void updateAltitudes(std::span<const std::unique_ptr<IProcedure>> legs);

  // Null from each request until the terrain has answered.
  SideProfile* get() const { return isAnswered ? profile.get() : nullptr; }
  // Each profile has another number.
  unsigned getSerialNumber() const { return serialNumber; }
  // A picture of the ground with a column for each sample, from the lowest point at the bottom to the highest
  // at the top; the sky is transparent. The texture is removed with the profile.
  irr::video::ITexture* getTexture();

 private:
  void OnHeightProfileResult(HeightProfile answered) override;

  IChartProvider& chart;
  irr::video::IVideoDriver* driver;
  unsigned sampleCount;
  std::unique_ptr<SideProfile> profile;
  bool isAnswered = false;
  unsigned serialNumber = 0;
  irr::video::ITexture* texture = nullptr;  // painted when it is first asked for
};
