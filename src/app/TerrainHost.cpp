/*
 * Answers the terrain's questions and passes on its events. Position, altitude, unit and level of
 * detail are fetched from the panel context at each call, so a changed setting or sensor counts at
 * once and nothing has to be kept up to date here. Changes of the meshes go straight on to the
 * panel manager. Faults become messages to the pilot, which stay for thirty seconds.
 */
#include "app/TerrainHost.h"

#include <algorithm>
#include <span>

#include "app/RebuildScreen.h"
#include "core/language/LanguageManager.h"
#include "core/math/Angles.h"
#include "core/text/Strings.h"
#include "panels/IPanelContext.h"
#include "panels/PanelManager.h"
#include "sensors/SensorManager.h"
#include "sensors/data/Altitude_Data.h"
#include "terrain/tree/TileFile.h"

namespace {

const PhraseTable terrainPhrases{
    {L"TerrainHost::REBUILD_FAILED",
     L"The terrain levels could not be stored, so terrain is missing. Is the disk full?"},
    {L"TerrainHost::REBUILD_CANCELLED",
     L"The terrain levels are not finished, so terrain is missing. The next start computes them."},
    {L"TerrainHost::OLD_LEVELS_KEPT",
     L"New terrain levels could not be stored, so the old ones stay in use. Is the disk full?"},
    {L"TerrainHost::UNREADABLE", L"Damaged terrain, which counts as unknown:\n%s"},
};

constexpr int readingTime = 30000;  // milliseconds

// The tile's file, and its south-western corner.
std::string describe(const TerrainNode& tile) {
  // West is the longitude of the north-western corner and south the latitude of the south-eastern
  // one. Angle180 makes western longitudes negative, which the choice of the letter below relies
  // on.
  const int east = int(Angle180(tile.getNWCorner().longitude)), north = int(tile.getSECorner().latitude);
  // The empty folder leaves only the tile's own part of the path. A corner at latitude -33 and
  // longitude 18 is shown as 33° S 18° E.
  return getTilePath("", tile) + " (" + std::to_string(std::abs(north)) +
         (north < 0 ? "\u00B0 S " : "\u00B0 N ") + std::to_string(std::abs(east)) +
         (east < 0 ? "\u00B0 W)" : "\u00B0 E)");
}

}  // namespace

std::optional<ChartPosition> TerrainHost::getPosition() { return context.getSensorManager().getPosition(); }

std::optional<double> TerrainHost::getAltitudeMetres() {
  const auto* data = context.getSensorManager().getData<Altitude_Data>(ISensorData::ALTITUDE);
  // Without altitude data the terrain gets no value, rather than a height of 0 that it would have
  // to take for real.
  return data ? std::optional(data->altitudeMetres) : std::nullopt;
}

units::Length TerrainHost::getDistanceUnit() {
  // The converter gives a general unit number, which the cast turns into the type for lengths.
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
  const wchar_t* phrase = isCancelled ? L"TerrainHost::REBUILD_CANCELLED" : L"TerrainHost::REBUILD_FAILED";
  // Both outcomes of a rebuild, and the note on old levels below, have this object as their owner.
  // Damaged tiles are reported under another one.
  context.getMessages().setMessage(this, getPhrase(phrase, terrainPhrases), IMessages::MC_RED, readingTime);
}

void TerrainHost::OnOldTerrainLevelsKept() {
  // Yellow and not red, since terrain is still shown, only from the older levels.
  context.getMessages().setMessage(this, getPhrase(L"TerrainHost::OLD_LEVELS_KEPT", terrainPhrases),
                                   IMessages::MC_YELLOW, readingTime);
}

void TerrainHost::OnTerrainUnreadable(const std::vector<TerrainNode>& tiles) {
  constexpr std::size_t most = 3;  // the log has them all
  std::string names;
  // The limit is cut to the size of the list, because `first` must not be asked for more elements
  // than the span has.
  for (const TerrainNode& tile : std::span(tiles).first(std::min(tiles.size(), most)))
    names += (names.empty() ? "" : ", ") + describe(tile);
  // Five damaged tiles give three names followed by ", ...", while exactly three give no dots.
  if (tiles.size() > most) names += ", ...";
  // Only the address of `unreadableOwner` counts, not its value. It lets this message stand beside
  // one about the rebuild. The names are UTF-8 because of the degree sign, and are widened for the
  // phrase.
  context.getMessages().setMessage(
      &unreadableOwner, getPhrase(L"TerrainHost::UNREADABLE", terrainPhrases, {convertUtf8ToWString(names)}),
      IMessages::MC_RED, readingTime);
}
