/*
 * Takes text frames out of the uplinks, splits them into reports and files these by station. What
 * changes is noted in `hasNews`, and `update` passes it on as one call of `onChanged`, together
 * with reports that have aged. Lookups go the other way, from a chart element to its airport's
 * `Ident` and from there to the station of that name.
 */
#include "weather/FISDataManager.h"

#include <algorithm>
#include <utility>

#include "chart/IChart.h"
#include "chart/IChartProvider.h"
#include "chart/elements/AirportElement.h"
#include "protocols/uat/FISBProducts.h"
#include "protocols/uat/UATUplink.h"
#include "sensors/SensorManager.h"
#include "weather/reports/SplitReports.h"

FISDataManager::FISDataManager(IChartProvider& charts, std::function<void()> onChanged,
                               std::function<std::int64_t()> clock)
    : charts(charts), onChanged(std::move(onChanged)), clock(std::move(clock)) {}

// ---- reports come in ----

void FISDataManager::OnSensorUpdate(SensorManager* manager) {
  if (!manager->getDefaultSensor(ISensorData::UAT_UPLINK)->wasUpdated(ISensorData::UAT_UPLINK)) return;
  if (const auto* uplinks = manager->getData<UATUplink_Data>(ISensorData::UAT_UPLINK))
    for (const UATUplinkPackage& package : uplinks->packages) readUplink(package);
}

void FISDataManager::readUplink(const UATUplinkPackage& package) {
  if (!readUATUplinkHeader(package).appDataValid) return;
  // A frame of another type or with an unreadable header is skipped by itself, and the rest of the
  // package is still read.
  for (const std::size_t offset : getUATIFrameOffsets(package)) {
    UATFISBHeader header;
    if (getUATIFrameType(offset, package) != fisbFrameType || !readUATFISBHeader(header, offset, package))
      continue;
    if (getFISBProductFormat(header.product_id) == FISB_TEXT_DLAC && !header.s_flag)
      addReports(decodeDlac(header.payload, dlacAlphabet));
  }
}

void FISDataManager::addReports(std::string_view frame) {
  const std::int64_t now = clock();
  for (std::string& text : splitReports(frame)) {
    std::optional<Report> report = Report::read(std::move(text), now);
    if (!report) continue;
    // This comes before `add`, so a station that merely repeats an old report still counts as
    // heard and isn't dropped as silent.
    StationReports& station = hear(report->station);
    hasNews |= station.add(std::move(*report), now);
  }
}

StationReports& FISDataManager::hear(const std::string& name) {
  // Room is made before the new entry exists: its `lastHeard` starts at 0, so it would itself be
  // the minimum. The numbers come from one counter, so no two stations tie.
  if (stations.size() >= mostStations && !stations.contains(name))
    stations.erase(
        std::ranges::min_element(stations, {}, [](const auto& entry) { return entry.second.lastHeard; }));
  Station& station = stations[name];
  station.lastHeard = ++reportsHeard;
  return station.reports;
}

void FISDataManager::update() {
  const std::int64_t now = clock();
  // The clock counts whole seconds, so further frames within the same second end here.
  if (std::exchange(lastUpdate, now) == now) return;
  for (auto& [name, station] : stations) hasNews |= station.reports.followClock(now);
  // `hasNews` is cleared before the call, so news that arrives during `onChanged` is kept for a
  // later update.
  if (std::exchange(hasNews, false)) onChanged();
}

// ---- and are asked for ----

static const AirportElement* findAirport(IChartProvider& charts, int elementIndex) {
  IChart* chart = charts.getChart();
  return chart ? elementAs<AirportElement>(chart->getChartElement(elementIndex)) : nullptr;
}

// The pointer leads into the map. It survives the map's growth, but not the station's removal in
// `hear`.
const StationReports* FISDataManager::findStation(const std::string& name) const {
  const auto found = stations.find(name);
  return found == stations.end() ? nullptr : &found->second.reports;
}

const StationReports* FISDataManager::getStationReports(int elementIndex) {
  const AirportElement* airport = findAirport(charts, elementIndex);
  return airport ? findStation(airport->Ident) : nullptr;
}

std::optional<SkyCondition> FISDataManager::getSkyCondition(int elementIndex) {
  const AirportElement* airport = findAirport(charts, elementIndex);
  const StationReports* station = airport ? findStation(airport->Ident) : nullptr;
  const Metar* metar = station ? station->getMetar() : nullptr;
  // The longitude comes from the chart, as the METAR needs it to tell day from night.
  return metar ? metar->getSkyCondition(airport->getPosition().longitude) : std::nullopt;
}
