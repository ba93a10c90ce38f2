#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>

#include "core/time/Timing.h"
#include "sensors/ISensorDataReceiver.h"
#include "weather/ISkyConditions.h"
#include "weather/StationReports.h"

class IChartProvider;
struct UATUplinkPackage;

// The weather reports that ground stations have broadcast, found by the chart's airports. The sensor manager
// tells it of each update, from which it reads the uplinks. Main thread only.
class FISDataManager : public ISensorDataReceiver, public ISkyConditions {
 public:
  static constexpr std::size_t mostStations = 2000;  // only those heard last are kept

  // `onChanged` is called from `update`, at most once a second, when a report is new or has become outdated.
  // The clock gives UTC in seconds since 1970.
  FISDataManager(IChartProvider& charts, std::function<void()> onChanged,
                 std::function<std::int64_t()> clock = getEpochSecs);

  void OnSensorUpdate(SensorManager* manager) override;
  // Reads all METARs and TAFs in the text of a frame.
  void addReports(std::string_view frame);
  // Once a frame.
  void update();

  // Null for an element that is no airport, or of which nothing was heard. The pointer holds until the
  // sensors are next updated.
  const StationReports* getStationReports(int elementIndex);
  std::optional<SkyCondition> getSkyCondition(int elementIndex) override;

 private:
  struct Station {
    StationReports reports;
    std::uint64_t lastHeard = 0;  // the number of the station's last report, counted over all stations
  };

  void readUplink(const UATUplinkPackage& package);
  StationReports& hear(const std::string& name);
  const StationReports* findStation(const std::string& name) const;

  IChartProvider& charts;
  std::function<void()> onChanged;
  std::function<std::int64_t()> clock;
  std::unordered_map<std::string, Station> stations;
  std::uint64_t reportsHeard = 0;
  std::int64_t lastUpdate = 0;
  bool hasNews = false;
};
