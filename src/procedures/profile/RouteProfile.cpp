/*
 * Turns the legs into an evenly sampled side view and holds it while the terrain works out the
 * heights. joinLegs() strings the course points together with their distances, createSideProfile()
 * samples them, and request() sends the result to the terrain. The answer arrives in
 * OnHeightProfileResult(), after which get() and getTexture() have something to give. clear()
 * undoes all of this and comes before each new profile.
 */
#include "procedures/profile/RouteProfile.h"

#include <algorithm>
#include <bit>
#include <cmath>
#include <utility>

#include "chart/IChart.h"
#include "chart/IChartProvider.h"
#include "core/math/Geodesy.h"
#include "engine/Ref.h"
#include "engine/WithoutMipMaps.h"
#include "procedures/IProcedure.h"
#include "terrain/TerrainColor.h"
#include "terrain/TerrainManager.h"

namespace {

struct RoutePoint {
  CourseElement element;
  IProcedure* leg;
  double distance;  // metres from the route's start
};

struct Route {
  std::vector<RoutePoint> points;
  std::list<SideProfile::TargetMarker> targets;
  double length = 0;
};

// Distances run on across the legs, including any gap between one leg's last point and the next
// one's first. A leg without points puts its target where the one before ended.
Route joinLegs(std::span<const std::unique_ptr<IProcedure>> legs) {
  Route route;
  for (const auto& leg : legs) {
    for (const CourseElement& element : leg->getCourseList()) {
      if (!route.points.empty())
        route.length += calcDistance(route.points.back().element.position, element.position);
      route.points.push_back({element, leg.get(), route.length});
    }
    if (const std::optional<int> index = leg->getLocationChartIndex())
      route.targets.push_back({route.length, *index});
  }
  return route;
}

void takeSample(SideProfile& profile, unsigned sample, const RoutePoint& a, const RoutePoint& b,
                double distance) {
  const double piece = b.distance - a.distance;
  // Points less than a metre apart would divide by almost nothing, so the middle is taken.
  // Otherwise a sample at 1500 m between points at 1000 and 3000 m gets 0.25.
  const double share = piece < 1 ? 0.5 : (distance - a.distance) / piece;
  const auto onSphere = [](const RoutePoint& point) {
    return toSphereVector(point.element.position.longitude, point.element.position.latitude);
  };
  ChartPosition& position = profile.positions[sample];
  // Mixing vectors instead of angles also works where the longitude jumps from 180 to -180.
  fromSphereVector(onSphere(a) * (1 - share) + onSphere(b) * share, position.longitude, position.latitude);
  profile.highlights[sample] = a.element.highlight;
  profile.plannedAltitudes[sample] =
      float(std::lerp(a.element.altitudeMetres, b.element.altitudeMetres, share));
}

void markEnd(SideProfile& profile, unsigned sample, IProcedure& leg) {
  if (leg.isLocationAltitudeMutable())
    profile.altitudeMarkers.push_back({int(sample), &leg, leg.getLocationAltitude()});
}

engine::Ref<irr::video::IImage> paintGround(irr::video::IVideoDriver& driver, const SideProfile& profile) {
  constexpr unsigned rows = RouteProfile::pictureRows;
  constexpr float farAbove = 1000;  // metres: none of it is in a warning's colour
  auto image = engine::Ref<irr::video::IImage>::adopt(
      driver.createImage(irr::video::ECF_A8R8G8B8, {profile.getCount(), rows}));
  // At least a metre, so that level ground still gives the rows different levels.
  const float range = std::max(profile.highest - profile.lowest, 1.0f),
              middle = (profile.highest + profile.lowest) / 2;
  for (unsigned row = 0; row < rows; ++row) {
    // Row 0 is the top. With a range of 256 m it stands for 255 m above the lowest point, and row
    // 255 for the lowest point itself.
    const float level = profile.lowest + range * float(rows - 1 - row) / rows;
    const irr::video::SColor ground =
        calcTerrainColor(profile.highest + farAbove, level, middle, profile.highest, true, false);
    for (unsigned column = 0; column < profile.getCount(); ++column)
      image->setPixel(column, row, profile.heights[column] > level ? ground : irr::video::SColor(0));
  }
  return image;
}

TerrainManager* findTerrain(IChartProvider& provider) {
  IChart* chart = provider.getChart();
  return chart ? chart->getTerrainManager() : nullptr;
}

}  // namespace

std::unique_ptr<SideProfile> createSideProfile(std::span<const std::unique_ptr<IProcedure>> legs,
                                               unsigned sampleCount) {
  Route route = joinLegs(legs);
  if (route.points.size() < 2) return nullptr;
  // Dividing by 2000 halves the metres and makes them kilometres: a spacing of 200 m gives 0.1 km,
  // and an area of 0.01 square kilometres.
  const double spacing = route.length / (sampleCount - 1), halfSpacingKilometres = spacing / 2000;
  auto profile =
      std::make_unique<SideProfile>(sampleCount, halfSpacingKilometres * halfSpacingKilometres, route.length);
  profile->targetMarkers = std::move(route.targets);

  IProcedure* leg = route.points.front().leg;
  auto end = route.points.begin() + 1;
  for (unsigned sample = 0; sample < sampleCount; ++sample) {
    // The piece changes only when the sample is at least a metre past its end, so rounding can't
    // push a sample at a leg's end onto the next leg. With an end at 5000 m, 5000.4 stays and 5001
    // moves on. The last point is never passed.
    const double distance = sample * spacing;
    while (end + 1 != route.points.end() && end->distance <= distance - 1) ++end;
    takeSample(*profile, sample, end[-1], *end, distance);
    if (end->leg == route.points.front().leg) ++profile->firstLegSamples;
    // The first sample on another leg marks the end of the leg before, which the exchange hands
    // out while storing the new one.
    if (end->leg != leg) markEnd(*profile, sample, *std::exchange(leg, end->leg));
  }
  // No change of leg follows the last one, so its end is marked here.
  markEnd(*profile, sampleCount - 1, *leg);
  return profile;
}

// The width is rounded down to a power of two: 1920 pixels give 1024 samples. At least 2 are
// needed, as the spacing divides by the count less one.
RouteProfile::RouteProfile(IChartProvider& chart, irr::video::IVideoDriver* driver)
    : chart(chart),
      driver(driver),
      sampleCount(driver ? std::bit_floor(std::max(driver->getScreenSize().Width, 2u)) : 512) {}

RouteProfile::~RouteProfile() { clear(); }

void RouteProfile::request(std::span<const std::unique_ptr<IProcedure>> legs, bool keepAirspaces) {
  // Built before clear(), while the old profile still exists to hand over its airspaces. These
  // hold sample indices, so keep them only if the track is the same.
  std::unique_ptr<SideProfile> fresh = createSideProfile(legs, sampleCount);
  if (keepAirspaces && fresh && profile) fresh->takeOverAirspaces(*profile);
  clear();
  TerrainManager* terrain = findTerrain(chart);
  if (!fresh || !terrain) return;
  // The profile must be in place before the terrain is asked, because an answer without a profile
  // is dropped.
  profile = std::move(fresh);
  terrain->requestHeightProfile(this, *profile);
}

void RouteProfile::clear() {
  if (!profile) return;
  // Withdraws the open request, which matters most in the destructor: the terrain would otherwise
  // answer an object that is gone.
  if (TerrainManager* terrain = findTerrain(chart)) terrain->cancelHeightProfiles(this);
  if (texture) driver->removeTexture(std::exchange(texture, nullptr));
  profile.reset();
  isAnswered = false;
  ++serialNumber;
}

void RouteProfile::updateAltitudes(std::span<const std::unique_ptr<IProcedure>> legs) {
  if (!profile) return;
  // Samples the legs anew but takes only the altitudes, so the terrain isn't asked and the serial
  // number stays.
  if (const auto fresh = createSideProfile(legs, sampleCount)) profile->takeAltitudes(*fresh);
}

void RouteProfile::OnHeightProfileResult(HeightProfile answered) {
  if (!profile) return;
  profile->takeHeights(std::move(answered));
  isAnswered = true;
}

irr::video::ITexture* RouteProfile::getTexture() {
  // The picture needs the heights, so there is none before the answer. It is then kept until
  // clear().
  if (isAnswered && driver && !texture) {
    const engine::WithoutMipMaps sharp(driver);  // and quicker to draw, in every frame
    texture = driver->addTexture("routeProfile", paintGround(*driver, *profile).get());
  }
  return texture;
}
