/*
 * Moves the autopilot's data from the link into the records, and the guidance of the current leg
 * back to the link. Each update takes the news once, writes motion and fix, predicts a position if
 * no fix came, and only then makes the steering. The quality of the latest fix decides whether
 * there is a prediction, and also enters the warning level of every type.
 */
#include "devices/autopilot/VuzAzaSensor.h"

#include "chart/elements/IChartElement.h"
#include "core/math/Angles.h"
#include "core/math/Pressure.h"
#include "core/units/UnitConverter.h"
#include "devices/DeviceInput.h"
#include "devices/FlightRecords.h"
#include "dialogs/Question.h"
#include "panels/IPanelContext.h"
#include "procedures/ProcedureManager.h"
#include "sensors/SensorManager.h"

static bool isGood(const GPS_Data& fix) {
  constexpr double worstDilution = 5, knotsForATrack = 5;
  constexpr int satellitesFor3D = 4;
  return fix.dopAvailable && fix.pdop < worstDilution && fix.fixQuality != 0 &&
         fix.satellites >= satellitesFor3D && fix.status != 0 && fix.altitudeAvailable &&
         fix.positionAvailable && (fix.groundTrackAvailable || fix.groundSpeedKnots > knotsForATrack);
}

// A leg without a chart element gets a fixed name. A longer label is cut to the length allowed for
// an id; a shorter one stays whole.
static std::string getTargetName(IPanelContext& context, const IProcedure& leg) {
  const IChartElement* element = leg.getLocationElement(context.getChart());
  if (!element) return "USER-WPT";
  return element->getIndicatedLabel(false, &context.getUnitConverter()).substr(0, SteeringData::longestId);
}

VuzAzaSensor::VuzAzaSensor(IPanelContext& context, std::vector<SocketAddress> addresses,
                           bool& autopilotEnabled)
    : DeviceSensor(supportedTypes),
      context(context),
      manager(context.getSensorManager()),
      autopilotEnabled(autopilotEnabled),
      message(context.getMessages()),
      link(std::move(addresses)) {
  manager.setForceAltimeterFallback(true);
}

// Ends what the constructor switched on; otherwise the manager would keep the forced fallback
// after the sensor is gone.
VuzAzaSensor::~VuzAzaSensor() { manager.setForceAltimeterFallback(false); }

bool VuzAzaSensor::poll(double) {
  const VuzAzaNews news = link.takeNews();
  watchConnection(news.isConnected);
  if (news.motion) writeMotion(*news.motion);
  if (news.fix) writeFix(*news.fix);
  // A new fix has just written its own position, which a prediction must not replace.
  const bool hasPredicted = !news.fix && writePrediction();
  // Handed over at each update, even when inactive: this renews the two seconds that the link lets
  // steering live, and a "Disable" reaches the link at the next update instead of after that time.
  link.setSteering(createSteering());
  if (isConnected() && autopilotEnabled) context.getProcedureManager().expectAutopilot();
  return news.motion || news.fix || hasPredicted;
}

void VuzAzaSensor::watchConnection(bool isConnectedNow) {
  // Before the first update `connected` is empty and equals neither answer, so the pilot gets a
  // message at the start too, even when there is no connection yet.
  if (std::exchange(connected, isConnectedNow) == isConnectedNow) return;
  if (isConnectedNow)
    message.show(L"\nVuzAza Sensors/Autopilot connected\n", IMessages::MC_GREEN, 10000);
  else
    message.show(L"\nWarning: VuzAza Sensors/Autopilot disconnected\n", IMessages::MC_RED, 60000);
}

// ---- its data ----

void VuzAzaSensor::writeMotion(const VuzAzaNews::Motion& motion) {
  const VuzAzaValues& values = motion.values;
  const double end = motion.arrival + DeviceRecords::shortestLife;
  // The record is built even when the value is missing, with zero in its place; the flag tells
  // writeIf which case it is.
  const auto offer = [&](const std::optional<double>& told, const auto& record) {
    records.writeIf(told.has_value(), record, end);
  };
  offer(motion.headingDegrees, Heading_Data(motion.headingDegrees.value_or(0), 0));
  offer(motion.turnRate, TurnRate_Data(motion.turnRate.value_or(0), 0));
  offer(values.accelerationG,
        Acceleration_Data(values.accelerationG.value_or(0) * units::gravity, -units::gravity, 0));
  offer(values.airSpeedKnots, AirSpeed_Data(values.airSpeedKnots.value_or(0), 0));
  offer(values.verticalSpeedMetresPerSecond,
        VerticalSpeed_Data(values.verticalSpeedMetresPerSecond.value_or(0), 0));

  // Without a heading the horizon is still true: it is shown, but not called good.
  lastHeading = motion.headingDegrees.value_or(lastHeading);
  const Matrix3x3 attitude = createAttitude(lastHeading, -values.pitch.value_or(0), -values.roll.value_or(0));
  records.writeIf(values.pitch && values.roll, Attitude_Data(attitude), end,
                  motion.headingDegrees ? GOOD : WRONG);
  writePressure(values, end);
}

// The altitude is turned into a pressure with the same setting that the manager gets for its
// fallback. An altimeter that uses both thus comes back to the autopilot's altitude: 300 m at
// 1013.25 hPa become about 978 hPa, which read as 300 m again.
void VuzAzaSensor::writePressure(const VuzAzaValues& values, double end) {
  constexpr double noSettingUpTo = 100;  // hPa
  const double setting = values.seaLevelPressure.value_or(0);
  if (setting > noSettingUpTo) manager.setFallbackSeaLevelPressure(setting);
  if (setting > noSettingUpTo && values.altitudeMetres)
    records.write(Pressure_Data(calcPressureFromAltitude(*values.altitudeMetres, setting), false, 0), end);
  else
    records.withdraw(OUTSIDE_PRESSURE);
}

void VuzAzaSensor::writeFix(const VuzAzaNews::Fix& news) {
  const GPS_Data& fix = news.data;
  // Kept in a member because predictions end at this time too: they can't outlive the fix that
  // they start from.
  endOfFix = news.arrival + DeviceRecords::longestLife;
  records.put(fix, endOfFix);
  const auto offer = [&](const auto& record, bool isAvailable) {
    // Either sign of a valid fix is enough here. When both are zero, position, altitude and speed
    // are withdrawn rather than left to age.
    if (isAvailable && (fix.fixQuality != 0 || fix.status != 0))
      records.put(record, endOfFix);
    else
      records.withdraw(record.getType());
  };
  offer(Position_Data(Angle0to360(fix.longitude), fix.latitude, fix.timeStamp), fix.positionAvailable);
  offer(Altitude_Data(fix.altitudeMetres, fix.timeStamp), fix.altitudeAvailable);
  offer(GroundSpeed_Data(fix.groundSpeedKnots, fix.timeStamp), fix.speedAvailable);

  // Asks for more than the records above do, since speed and track become a velocity. One fix that
  // fails starts the reckoning anew, and predictions come back with the third good fix in a row.
  if (isGood(fix) && fix.speedAvailable && fix.groundTrackAvailable && GPS_Data(fix).isPlausible())
    reckoning.addFix({fix.longitude, fix.latitude}, fix.groundTrack, fix.groundSpeedKnots, news.arrival);
  else
    reckoning = {};
}

bool VuzAzaSensor::writePrediction() {
  // Also covers a fix that has grown too old: no update without a living good fix may predict from
  // the history.
  if (!hasGoodFix()) reckoning = {};
  const std::optional<DeadReckoning::Prediction> now = reckoning.predict(records.getTime());
  if (!now) return false;
  records.write(Position_Data(Angle0to360(now->position.longitude), now->position.latitude, 0), endOfFix);
  records.write(GroundSpeed_Data(now->groundSpeedKnots, 0), endOfFix);
  return true;
}

bool VuzAzaSensor::hasGoodFix() const {
  const auto* fix = records.getLiving<GPS_Data>(GPS);
  return fix && isGood(*fix);
}

// Holds for attitude and air speed as well as for position. Taking the maximum gives the worse of
// the two only while the levels are ordered from good to bad.
ISensor::WarningLevel VuzAzaSensor::getLevel(ISensorData::Type type) const {
  return std::max(DeviceSensor::getLevel(type), hasGoodFix() ? GOOD : UNRELIABLE);
}

// ---- its steering ----

SteeringData VuzAzaSensor::createSteering() const {
  // The empty steering is inactive, and the connection then sends its void sentence instead of
  // guidance.
  if (!autopilotEnabled || manager.getWarning(POSITION) != GOOD) return {};
  const IProcedure& leg = *context.getProcedureManager().getCurrentProcedure();
  const std::optional<Guidance>& guidance = leg.getGuidance();
  if (!guidance || leg.isLeftBehind() || leg.runwayBelow) return {};
  // A leg without a location can still be steered; its destination is then a default position.
  return {.active = true,
          .crossTrackNM = guidance->crossTrackErrorNM,
          .altitudeDeviationFeet = guidance->altitudeDeviationFeet,
          .targetAltitudeFeet = guidance->targetAltitudeFeet,
          .steerRight = guidance->steerRight,
          .destinationId = getTargetName(context, leg),
          .destination =
              leg.getLocationType() == IProcedure::NO_LOCATION ? ChartPosition() : leg.getLocationPosition(),
          .rangeNM = guidance->lengthNM,
          .bearingDegrees = guidance->bearingDegrees,
          .closingSpeedKnots = leg.settings.targetGroundSpeedKnots};
}

bool VuzAzaSensor::OnCalibrate() {
  // The answer comes later, while this call returns at once. The request is kept in the sensor, so
  // it can't start after the sensor is gone. The flag belongs to the factory, and the next
  // createSteering acts on it.
  doLater([this] {
    autopilotEnabled = askQuestion(context, L"Enable or disable autopilot?", L"Enable", L"Disable");
  });
  return true;
}
