#pragma once

#include <optional>
#include <string>
#include <vector>

#include "procedures/FlownEntry.h"
#include "procedures/Guidance.h"
#include "procedures/ProcedureLocation.h"
#include "procedures/geometry/Turning.h"

class IChart;
class IChartElement;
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
  // The name of the type in a saved plan. The type's factory has the same name.
  static const char* getKindName(Type type);
  virtual void writeToRecord(ProcedureRecord& record) const;

  // ---- Where it leads. After a change the procedure manager is asked to calculate the course lists. ----

  LocationType getLocationType() const { return location.type; }
  ChartPosition getLocationPosition() const { return location.position; }
  // Nothing unless the leg leads to a chart element.
  std::optional<int> getLocationChartIndex() const;
  // That element; null also without a chart.
  const IChartElement* getLocationElement(IChart* chart) const;
  virtual bool isDraggable() const { return location.type != NO_LOCATION; }
  // Both leave the location as it is unless the leg is draggable and the element exists.
  void dragTo(const ChartPosition& position);
  void dragTo(IChart* chart, int index);
  // Takes over the name and the place of the leg's chart element after that has changed.
  virtual void followElement(IChart* chart);
  // From now on the leg leads to the place where its chart element is, but not to the element.
  void leaveElement() { location = ProcedureLocation::at(location.position); }

  virtual bool isLocationAltitudeMutable() const { return false; }
  // In metres. Without an altitude of its own the leg is level: it starts at the aircraft's altitude or where
  // the leg before it ends, and follows the aircraft while it is flown.
  std::optional<double> getLocationAltitude() const { return locationAltitude; }
  bool isLevel() const { return isLocationAltitudeMutable() && !locationAltitude; }
  void setLocationAltitude(std::optional<double> metres);

  // ---- The path ----

  // Lays out the path anew from that start. The altitude is in metres, the heading in degrees true.
  void calculateCourseList(ChartPosition start, double altitude, double heading);
  // The path that calculateCourseList would lay out from `start`. Empty where there is none.
  CourseList tryCourseList(CourseElement start) const;
  // Whether the aircraft that flies the leg stays on its path when only other legs change, because a new way
  // onto a final would turn it off that. False before the path is first laid out, and after a change of this
  // leg or `renewPath`.
  virtual bool keepsPath() const { return !isRenewalDue && !courseList.empty(); }
  void renewPath() { isRenewalDue = true; }
  // Moves the path of a level leg to that altitude in metres. Its track stays, and so does what was flown.
  void setLevel(double altitude);
  // That altitude. Nothing for another leg, and without a path.
  std::optional<double> getLevel() const;
  // The same, but nothing when the leg is to begin anew at the aircraft's altitude. If it did so at each
  // change of another leg, an autopilot whose altimeter is a little off would sink or climb with every one.
  std::optional<double> getKeptLevel() const { return isRenewalDue ? std::nullopt : getLevel(); }
  // Whether the leg keeps its path, and the aircraft has left the way onto that path behind.
  bool isEstablished() const;
  // Empty until the path is laid out, and where there is none.
  const CourseList& getCourseList() const { return courseList; }
  double calcTotalLength() const;  // nautical miles
  // Nothing while the course list is empty.
  std::optional<ChartPosition> getStartPosition() const;
  virtual std::optional<ChartPosition> getFinalPosition() const;
  std::optional<ClosestPoint> findClosest(ChartPosition position, double altitude) const {
    return ::findClosest(courseList, position, altitude);
  }
  // What the pilot must know before he follows the path.
  virtual std::vector<std::wstring> getCautions() const { return {}; }

  // ---- Guidance, of the last update. There is none without a path, a position or an altitude. ----

  void updateGuidance(const std::optional<FlightState>& state);
  const std::optional<Guidance>& getGuidance() const { return guidance; }
  std::optional<double> getBearing() const;  // degrees true
  std::optional<double> getLength() const;   // nautical miles to go
  std::optional<int> getETE() const { return guidance ? guidance->secondsEnRoute : std::nullopt; }  // seconds
  // Whether the leg has led the aircraft to a runway and on past its threshold. Who follows the guidance from
  // there turns back low over the ground.
  virtual bool isLeftBehind() const { return false; }
  // The threshold of the runway to which the leg leads the aircraft down, on the ground.
  virtual std::optional<CourseElement> getRunwayAtEnd() const { return runwayBelow; }
  // True once after an update that found the leg flown to its end.
  bool shallSwitchToNextLeg();

  // Changes count from the next time that the path is laid out and guidance is updated.
  ProcedureSettings settings;
  // That runway of the leg before, while the aircraft is still low over it, to land or to go around. Nobody
  // is steered along this leg as yet.
  std::optional<CourseElement> runwayBelow;

 protected:
  // Takes the factory's general settings. Without a factory the standard ones hold.
  IProcedure(const ProcedureLocation& location, const IProcedureFactory* factory);
  // Reads a leg of a saved plan. Where its chart element isn't found again, or there is no chart, its
  // location becomes a free position.
  IProcedure(IChart* chart, const ProcedureRecord& record);

  virtual CourseList layOut(const CourseElement& start) const = 0;
  // Called when there is a new course list, of which nothing has been flown yet.
  virtual void OnLaidOut() {}
  // Called when the aircraft has been set down elsewhere, by a simulator or a replay.
  virtual void OnJump() {}
  // Whether the leg is flown to its end. Called at each update that has guidance.
  virtual bool isFinished(const FlightState& state, const ClosestPoint& closest);
  const ProcedureLocation& getLocation() const { return location; }
  Turning getTurning() const { return {settings.targetGroundSpeedKnots, settings.targetTurnRate}; }

 private:
  ProcedureLocation location;
  std::optional<double> locationAltitude;
  CourseList courseList;
  bool isRenewalDue = true;
  FlownEntry flownEntry;
  std::optional<Guidance> guidance;
  bool switchPending = false;
};
