#include "app/TerrainHost.h"

#include "app/RebuildScreen.h"
#include "core/language/LanguageManager.h"
#include "panels/IPanelContext.h"
#include "panels/PanelManager.h"
#include "sensors/SensorManager.h"
#include "sensors/data/Altitude_Data.h"

namespace {

const PhraseTable terrainPhrases{
    {L"TerrainHost::REBUILD_FAILED",
     L"The terrain levels could not be stored, so terrain is missing. Is the disk full?"},
    {L"TerrainHost::REBUILD_CANCELLED",
     L"The terrain levels are not finished, so terrain is missing. The next start computes them."},
};

}  // namespace

std::optional<ChartPosition> TerrainHost::getPosition() { return context.getSensorManager().getPosition(); }

std::optional<double> TerrainHost::getAltitudeMetres() {
  const auto* data = context.getSensorManager().getData<Altitude_Data>(ISensorData::ALTITUDE);
  return data ? std::optional(data->altitudeMetres) : std::nullopt;
}

units::Length TerrainHost::getDistanceUnit() {
  return units::Length(context.getUnitConverter().getUnit(units::DISTANCE));
}

int TerrainHost::getTerrainDetailLevel() { return context.getPanelManager().getTerrainDetailLevel(); }

irr::video::IVideoDriver* TerrainHost::getVideoDriver() {
  return context.getIrrlichtDevice()->getVideoDriver();
}

void TerrainHost::OnTerrainMeshDelete() { context.getPanelManager().OnTerrainMeshDelete(); }
void TerrainHost::OnTerrainMeshExchanged() { context.getPanelManager().OnTerrainMeshExchanged(); }
void TerrainHost::OnWideTerrainMeshDelete() { context.getPanelManager().OnWideTerrainMeshDelete(); }
void TerrainHost::OnWideTerrainMeshExchanged() { context.getPanelManager().OnWideTerrainMeshExchanged(); }

std::unique_ptr<IProgressScreen> TerrainHost::openProgressScreen() {
  return std::make_unique<RebuildScreen>(context, true);
}

void TerrainHost::OnTerrainRebuildFailed(bool isCancelled) {
  constexpr int milliseconds = 30000;
  const wchar_t* phrase = isCancelled ? L"TerrainHost::REBUILD_CANCELLED" : L"TerrainHost::REBUILD_FAILED";
  context.getMessages().setMessage(this, getPhrase(phrase, terrainPhrases), IMessages::MC_RED, milliseconds);
}
