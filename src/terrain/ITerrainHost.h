#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "core/math/ChartPosition.h"
#include "core/units/UnitConverter.h"
#include "terrain/levels/IProgressScreen.h"
#include "terrain/tree/TerrainNode.h"

namespace irr::video {
class IVideoDriver;
}

// What the terrain needs of the application, and what it tells the application. All functions are called on
// the main thread. By default they describe an application without aircraft and screen.
class ITerrainHost {
 public:
  virtual ~ITerrainHost() = default;

  virtual std::optional<ChartPosition> getPosition() { return std::nullopt; }
  virtual std::optional<double> getAltitudeMetres() { return std::nullopt; }
  virtual units::Length getDistanceUnit() { return units::KILOMETRES; }
  virtual int getTerrainDetailLevel() { return 0; }  // 0 to 2
  // The driver that draws the meshes and keeps copies of them. May be null.
  virtual irr::video::IVideoDriver* getVideoDriver() { return nullptr; }

  // The first of each pair is called before the active mesh goes, the second after another one has taken its
  // place.
  virtual void OnTerrainMeshDelete() {}
  virtual void OnTerrainMeshExchanged() {}
  virtual void OnWideTerrainMeshDelete() {}
  virtual void OnWideTerrainMeshExchanged() {}

  // Opens a screen that covers the flight display as long as the returned object lives.
  virtual std::unique_ptr<IProgressScreen> openProgressScreen() {
    return std::make_unique<IProgressScreen>();
  }
  // The coarser levels couldn't be computed. What needs them has no terrain until a later start has computed
  // them.
  virtual void OnTerrainRebuildFailed(bool /*isCancelled*/) {}
  // New levels couldn't be stored, so those of an earlier program stay in use.
  virtual void OnOldTerrainLevelsKept() {}
  // These tiles can't be read, and count as missing. Each is told once.
  virtual void OnTerrainUnreadable(const std::vector<TerrainNode>& /*tiles*/) {}
};
