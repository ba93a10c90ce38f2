#pragma once

#include <memory>
#include <optional>

#include "core/math/ChartPosition.h"
#include "core/units/UnitConverter.h"
#include "terrain/levels/IRebuildScreen.h"

namespace irr::video {
class IVideoDriver;
}

// What the terrain needs of the application, and what it tells it. Called on the main thread only.
// As it stands it is an application without aircraft and screen.
class ITerrainHost {
 public:
  virtual ~ITerrainHost() = default;

  virtual std::optional<ChartPosition> getPosition() { return std::nullopt; }
  virtual std::optional<double> getAltitudeMetres() { return std::nullopt; }
  virtual units::Length getDistanceUnit() { return units::KILOMETRES; }
  virtual int getTerrainDetailLevel() { return 0; }  // 0 to 2
  // That draws the meshes, and keeps copies of them.
  virtual irr::video::IVideoDriver* getVideoDriver() { return nullptr; }

  // The active mesh is about to go, and another one has taken its place.
  virtual void OnTerrainNodesDelete() {}
  virtual void OnTerrainMeshExchanged() {}
  virtual void OnWideTerrainNodesDelete() {}
  virtual void OnWideTerrainMeshExchanged() {}

  // Covers the flight display for as long as it lives.
  virtual std::unique_ptr<IRebuildScreen> openRebuildScreen() { return std::make_unique<IRebuildScreen>(); }
  // What needs the coarser levels has no terrain until a later start has computed them.
  virtual void OnTerrainRebuildFailed(bool /*isCancelled*/) {}
};
