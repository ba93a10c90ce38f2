#pragma once

#include <optional>
#include <string>
#include <vector>

#include "procedures/FlownEntry.h"
#include "procedures/Guidance.h"
#include "procedures/ProcedureLocation.h"
#include "procedures/geometry/Turning.h"

class IChart;
class IProcedureFactory;
class ProcedureRecord;

// One leg of the flight plan: where it leads, the path there, and how the aircraft lies to that path.
// Main thread only.
class IProcedure {
 public:
  enum Type { NULL_PROCEDURE = 0, DIRECT = 1, HOLDING = 2, APPROACH = 3, INTERCEPT = 4 };
  using LocationType = ProcedureLocation::Type;
  using enum ProcedureLocation::Type;

  virtual ~IProcedure() = default;
  IProcedure(const IProcedure&) = delete;
  IProcedure& operator=(const IProcedure&) = delete;

  virtual Type getType() const = 0;
  virtual std::string getName() const = 0;  // UTF-8
  // What a saved plan calls the kind; its factory has the same name.
  static const char* getKindName(Type type);
  virtual void insertInIni(ProcedureRecord& record) const;

  // ---- Where it leads. After a change the procedure manager is asked to calculate the course lists. ----

  LocationType getLocationType() const { return location.type; }
  ChartPosition getLocationPosition() const { return location.position; }
  // Nothing unless it leads to a chart element.
  std::optional<int> getLocationChartIndex() const;
  virtual bool isDraggable() const { return location.type != NO_LOCATION; }
  // Both do nothing unless it is draggable and the element exists.
  void dragTo(const ChartPosition& position);
  void dragTo(IChart* chart, int index);

  virtual bool isLocationAltitudeMutable() const { return false; }
  // Metres. Without one the leg keeps the altitude that it starts with.
  std::optional<double> getLocationAltitude() const { return locationAltitude; }
  void setLocationAltitude(std::optional<double> metres);

  // ---- The path ----

  // Lays it out anew from that start, in metres and degrees true.
  void calculateCourseList(ChartPosition start, double altitude, double heading);
  // What that would give. Empty where it is impossible.
  CourseList tryCourseList(CourseElement start) const;
  // Whether the aircraft that flies the leg stays on its path when only other legs change: a new way onto a
  // final would turn it off that. Not before the first laying out, nor after a change of this leg or
  // `renewPath`.
  virtual bool keepsPath() const { return !isRenewalDue && !courseList.empty(); }
  void renewPath() { isRenewalDue = true; }
  // Whether the aircraft has left the way onto such a path behind.
  bool isEstablished() const;
  // Empty until it is laid out, and where that is impossible.
  const CourseList& getCourseList() const { return courseList; }
  double calcTotalLength() const;  // nautical miles
  // Nothing while the course list is empty.
  std::optional<ChartPosition> getStartPosition() const;
  virtual std::optional<ChartPosition> getFinalPosition() const;
  std::optional<ClosestPoint> findClosest(ChartPosition position, double altitude) const {
    return ::findClosest(courseList, position, altitude);
  }
  // What the pilot must know before he follows this path.
  virtual std::vector<std::wstring> getCautions() const { return {}; }

  // ---- Guidance, of the last update. There is none without a path, a position or an altitude. ----

  void updatePosRelated(const std::optional<FlightState>& state);
  const std::optional<Guidance>& getGuidance() const { return guidance; }
  std::optional<double> getBearing() const;  // degrees true
  std::optional<double> getLength() const;   // nautical miles to go
  std::optional<int> getETE() const { return guidance ? guidance->ete : std::nullopt; }  // seconds
  // True once after an update that found the leg flown to its end.
  bool shallSwitchToNextProc();

  // They count from the next laying out and the next update.
  ProcedureSettings settings;

 protected:
  // With the factory's general settings; without a factory with the standard ones.
  IProcedure(const ProcedureLocation& location, const IProcedureFactory* factory);
  // A chart element that isn't found again, or without a chart, becomes a free position.
  IProcedure(IChart* chart, const ProcedureRecord& record);

  virtual CourseList layOut(const CourseElement& start) const = 0;
  // There is another course list: nothing of it has been flown yet.
  virtual void OnLaidOut() {}
  // Asked at each update that has guidance.
  virtual bool isFinished(const FlightState& state, const ClosestPoint& closest);
  const ProcedureLocation& getLocation() const { return location; }
  Turning getTurning() const { return {settings.targetGroundSpeed, settings.targetTurnRate}; }

 private:
  ProcedureLocation location;
  std::optional<double> locationAltitude;
  CourseList courseList;
  bool isRenewalDue = true;
  FlownEntry flownEntry;
  std::optional<Guidance> guidance;
  bool switchPending = false;
};
