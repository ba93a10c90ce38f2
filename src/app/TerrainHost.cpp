#include "app/TerrainHost.h"

#include "app/RebuildScreen.h"
#include "core/language/LanguageManager.h"
#include "panels/IPanelContext.h"
#include "panels/PanelManager.h"
#include "sensors/SensorManager.h"
#include "sensors/data/Altitude_Data.h"

namespace {

const ConstantLanguagePhrases terrainPhrases{
    {L"TerrainHost::REBUILD_FAILED",
     L"The terrain levels could not be stored, so terrain is missing. Is the disk full?"},
    {L"TerrainHost::REBUILD_CANCELLED",
     L"The terrain levels are not finished, so terrain is missing. The next start computes them."},
};

}  // namespace

std::optional<ChartPosition> TerrainHost::getPosition() { return context.getSensorManager().getPosition(); }

std::optional<double> TerrainHost::getAltitudeMetres() {
  const auto* data = context.getSensorManager().getData<Altitude_Data>(ISensorData::ALTITUDE);
  return data ? std::optional(data->altitude) : std::nullopt;
}

units::Length TerrainHost::getDistanceUnit() {
  return units::Length(context.getUnitConverter().getUnit(units::DISTANCE));
}

int TerrainHost::getTerrainDetailLevel() { return context.getPanelManager().getTerrainDetailLevel(); }

irr::video::IVideoDriver* TerrainHost::getVideoDriver() {
  return context.getIrrlichtDevice()->getVideoDriver();
}

void TerrainHost::OnTerrainNodesDelete() { context.getPanelManager().OnTerrainNodesDelete(); }
void TerrainHost::OnTerrainMeshExchanged() { context.getPanelManager().OnTerrainMeshExchanged(); }
void TerrainHost::OnWideTerrainNodesDelete() { context.getPanelManager().OnWideTerrainNodesDelete(); }
void TerrainHost::OnWideTerrainMeshExchanged() { context.getPanelManager().OnWideTerrainMeshExchanged(); }

std::unique_ptr<IRebuildScreen> TerrainHost::openRebuildScreen() {
  return std::make_unique<RebuildScreen>(context, true);
}

void TerrainHost::OnTerrainRebuildFailed(bool isCancelled) {
  constexpr int milliseconds = 30000;
  const wchar_t* phrase = isCancelled ? L"TerrainHost::REBUILD_CANCELLED" : L"TerrainHost::REBUILD_FAILED";
  context.getMessages().setMessage(this, getPhrase(phrase, terrainPhrases), IMessages::MC_RED, milliseconds);
}
