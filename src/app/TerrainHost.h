#pragma once

#include "terrain/ITerrainHost.h"

class IPanelContext;

// Ties the terrain to the sensors, the settings, the panels and the screen.
class TerrainHost : public ITerrainHost {
 public:
  explicit TerrainHost(IPanelContext& context) : context(context) {}

  std::optional<ChartPosition> getPosition() override;
  std::optional<double> getAltitudeMetres() override;
  units::Length getDistanceUnit() override;
  int getTerrainDetailLevel() override;
  irr::video::IVideoDriver* getVideoDriver() override;

  void OnTerrainMeshDelete() override;
  void OnTerrainMeshExchanged() override;
  void OnWideTerrainMeshDelete() override;
  void OnWideTerrainMeshExchanged() override;

  std::unique_ptr<IProgressScreen> openProgressScreen() override;
  void OnTerrainRebuildFailed(bool isCancelled) override;
  void OnOldTerrainLevelsKept() override;
  void OnTerrainUnreadable(const std::vector<TerrainNode>& tiles) override;

 private:
  IPanelContext& context;
  char unreadableOwner = 0;  // of the message beside that of the rebuild
};
