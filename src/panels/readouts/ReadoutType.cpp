/*
 * Holds the table of read-out types and the small functions it is built from. A numeric entry
 * joins a source, which fetches a number from the sensors or the current leg, with a writer, which
 * turns it into text, where needed in the pilot's unit; show puts the two together. Other entries,
 * such as the position, fetch and write by themselves. Values are asked of the context at each
 * call, so nothing measured is stored here. A missing value travels as an empty optional up to the
 * panel, which writes n/A instead.
 */
#include "panels/readouts/ReadoutType.h"

#include <cmath>

#include "chart/elements/IChartElement.h"
#include "core/math/Pressure.h"
#include "core/text/Strings.h"
#include "core/time/HumanReadableTime.h"
#include "core/time/Timing.h"
#include "core/units/UnitConverter.h"
#include "panels/IPanelContext.h"
#include "panels/readouts/ReadoutTexts.h"
#include "procedures/ProcedureManager.h"
#include "sensors/SensorManager.h"
#include "sensors/data/Altitude_Data.h"
#include "sensors/data/GPS_Data.h"
#include "sensors/data/GroundSpeed_Data.h"
#include "sensors/data/Heading_Data.h"
#include "sensors/data/Pressure_Data.h"
#include "sensors/data/Temperature_Data.h"
#include "terrain/TerrainManager.h"

namespace {

using Caption = std::function<std::wstring(IPanelContext&)>;
using Text = std::optional<std::wstring>;
using Value = std::function<Text(IPanelContext&)>;
using Number = std::optional<double>;
using Source = std::function<Number(IPanelContext&)>;
using Writer = std::function<std::wstring(IPanelContext&, double)>;

// ---- captions ----

Caption always(const wchar_t* text) {
  // Keeps the pointer, not the text, so pass literals.
  return [text](IPanelContext&) { return text; };
}

// In portrait the panels are narrow, so the caption is shorter.
Caption altitudeAbove(const std::wstring& reference) {
  return [reference](IPanelContext& context) {
    // Asked on each call, so the caption follows when the screen is turned.
    return context.getScreen().portrait ? reference : L"Alt " + reference;
  };
}

std::wstring pressureCaption(IPanelContext& context) {
  return L"P [" + context.getUnitConverter().getUnitLabel(units::PRESSURE) + L"]";
}

// ---- where numbers come from ----

const IProcedure& getLeg(IPanelContext& context) {
  // Callers rely on there being a current procedure.
  return *context.getProcedureManager().getCurrentProcedure();
}
Number bearing(IPanelContext& context) { return getLeg(context).getBearing(); }
Number timeEnRoute(IPanelContext& context) { return getLeg(context).getETE(); }
Number remainingDistance(IPanelContext& context) { return getLeg(context).getLength(); }

// Metres. Ground at 0 may be the sea, but also a gap in the data.
Number heightAboveGround(IPanelContext& context) {
  const SensorManager& sensors = context.getSensorManager();
  const TerrainManager* terrain = context.getTerrainManager();
  const auto* altitude = sensors.getData<Altitude_Data>(ISensorData::ALTITUDE);
  // Without terrain, a position or an elevation the ground counts as 0, which the next line takes
  // as unknown: 500 m over ground at 120 gives 380, over ground at 0 nothing.
  const float ground = terrain && sensors.getPosition() ? terrain->getCurrentElevation().value_or(0) : 0;
  return altitude && ground != 0 ? Number(altitude->altitudeMetres - ground) : std::nullopt;
}

template <class Record>
Source sensor(ISensorData::Type type, double Record::*value) {
  // The record and its field are fixed here, while the data is fetched at each call; a sensor
  // without data gives no number.
  return [=](IPanelContext& context) -> Number {
    const Record* data = context.getSensorManager().getData<Record>(type);
    return data ? Number(data->*value) : std::nullopt;
  };
}

Number altitude(IPanelContext& context) { return context.getSensorManager().getIndicatedAltitude(); }

Number pressureAltitude(IPanelContext& context) {
  // Makes a source and calls it at once, to share its handling of missing data.
  const Number inside = sensor(ISensorData::INSIDE_PRESSURE, &Pressure_Data::pressure)(context);
  // Reckoned from the standard pressure, not from the local one, as pressure altitude is defined.
  return inside ? Number(calcAltitudeFromPressure(*inside, units::standardPressure)) : std::nullopt;
}

const GPS_Data* getFix(IPanelContext& context) {
  return context.getSensorManager().getData<GPS_Data>(ISensorData::GPS);
}

// The time of day from the GPS while it is received, else from the computer.
std::int64_t getSecondOfDay(IPanelContext& context) {
  const GPS_Data* fix = getFix(context);
  const bool isHeard = fix && fix->timeAvailable;
  // 10:02:05 gives (10 * 60 + 2) * 60 + 5 = 36125. The computer's clock may give far more than a
  // day; writeTimeOfDay cuts off whole days.
  return isHeard ? (std::int64_t(fix->hours) * 60 + fix->minutes) * 60 + fix->seconds : getEpochSecs();
}

// ---- how they are written ----

// Writes a value that is given in `unit` in the pilot's unit.
Writer rounded(units::Quantity quantity, unsigned unit) {
  return [=](IPanelContext& context, double value) {
    return writeRounded(context.getUnitConverter().convert(quantity, value, unit));
  };
}

std::wstring inTensOfHeight(IPanelContext& context, double metres) {
  return writeInTens(context.getUnitConverter().convert(units::ALTITUDE, metres, units::METRES));
}

std::wstring inDegrees(IPanelContext&, double angle) { return writeDegrees(angle); }

std::wstring asPressure(IPanelContext& context, double hectopascals) {
  const units::UnitConverter& units = context.getUnitConverter();
  // An inch of mercury is about 34 hPa, so whole inches would be far too coarse; two decimals give
  // values like 29.92.
  const int decimals = units.getUnit(units::PRESSURE) == units::INCHES_OF_MERCURY ? 2 : 0;
  return convertStringToWString(
      roundToString(units.convert(units::PRESSURE, hectopascals, units::MILLIBARS), decimals));
}

std::wstring asDuration(IPanelContext&, double seconds) {
  return getHumanReadableTime(std::uint64_t(seconds), false);
}

std::wstring asTimeOfArrival(IPanelContext& context, double secondsEnRoute) {
  // May pass midnight: 86000 + 1000 = 87000 is written as 600 seconds, or ten past midnight.
  return writeTimeOfDay(getSecondOfDay(context) + std::int64_t(secondsEnRoute));
}

Value show(const Source& source, const Writer& write) {
  return [=](IPanelContext& context) -> Text {
    // An empty source gives no value, and neither does NaN or infinity, which the rounding in the
    // writers can't handle.
    const Number number = source ? source(context) : std::nullopt;
    return number && std::isfinite(*number) ? Text(write(context, *number)) : std::nullopt;
  };
}

// ---- values of more than one number ----

Text showNextWaypoint(IPanelContext& context) {
  const IChartElement* element = getLeg(context).getLocationElement(context.getChart());
  // A leg without an element still has a value, a dash, so the panel doesn't write n/A.
  return element ? convertUtf8ToWString(element->getIndicatedLabel(false, &context.getUnitConverter()))
                 : L"-";
}

Text showTime(IPanelContext& context) { return writeTimeOfDay(getSecondOfDay(context)); }

Text showDate(IPanelContext& context) {
  const GPS_Data* fix = getFix(context);
  // The date has a flag of its own, so it can be missing although there is GPS data.
  return fix && fix->dateAvailable ? Text(writeDate(fix->month, fix->day, fix->year)) : std::nullopt;
}

Text showPosition(IPanelContext& context) {
  const GPS_Data* fix = getFix(context);
  return fix && fix->positionAvailable ? Text(fix->calcLatitudeString() + L'\n' + fix->calcLongitudeString())
                                       : std::nullopt;
}

Text showSatellites(IPanelContext& context) {
  const GPS_Data* fix = getFix(context);
  if (!fix) return std::nullopt;
  // A negative count is written as a dash, while 0 is written as a number.
  return fix->satellites < 0 ? L"-" : std::to_wstring(fix->satellites);
}

}  // namespace

const std::vector<ReadoutType>& getReadoutTypes() {
  using enum ISensorData::Type;
  static const Writer asAltitude = rounded(units::ALTITUDE, units::METRES),
                      asTemperature = rounded(units::TEMPERATURE, units::CELSIUS);
  // Built on the first call and not changed after, so panels and factories can refer to its
  // entries. Configurations store the names: after a renaming, the old one is no longer found and
  // the factory keeps the type it had. A new entry at the front would become the standard type.
  static const std::vector<ReadoutType> types = {
      {"HEADING", always(L"Track"), L"Heading:", show(sensor(HEADING, &Heading_Data::heading), inDegrees)},
      {"BEARING", always(L"Bearing"), L"Bearing:", show(bearing, inDegrees)},
      {"ETE", always(L"ETE"), L"ETE:", show(timeEnRoute, asDuration)},
      {"ETA", always(L"ETA"), L"ETA:", show(timeEnRoute, asTimeOfArrival)},
      {"DISTANCE", always(L"Dist"), L"Dist:",
       show(remainingDistance, rounded(units::DISTANCE, units::NAUTICAL_MILES))},
      {"NEXTWPT", always(L"Next"), L"NextWPT:", showNextWaypoint},
      {"GROUNDSPEED", always(L"GS:"), L"GS: (Kts)",
       show(sensor(GROUND_SPEED, &GroundSpeed_Data::groundSpeedKnots), rounded(units::SPEED, units::KNOTS)),
       true},
      {"ALTITUDE", altitudeAbove(L"MSL:"), L"Alt: (MSL)", show(altitude, asAltitude), true},
      {"ALTITUDE_AGL", altitudeAbove(L"AGL:"), L"Alt: (AGL)", show(heightAboveGround, inTensOfHeight), true},
      {"UTC", always(L"UTC"), L"UTC:", showTime},
      {"DATE", always(L"Date"), L"Date:", showDate},
      {"POSITION", always(L"Pos"), L"Pos:", showPosition},
      {"SATCOUNT", always(L"#Sats"), L"#Sats", showSatellites},
      {"PRESSURE_INSIDE", pressureCaption, L"P [hPa]",
       show(sensor(INSIDE_PRESSURE, &Pressure_Data::pressure), asPressure)},
      {"PRESSURE_OUTSIDE", pressureCaption, L"P [hPa]",
       show(sensor(OUTSIDE_PRESSURE, &Pressure_Data::pressure), asPressure)},
      {"TEMPERATURE_INSIDE", always(L"Temp"), L"Temp",
       show(sensor(INSIDE_TEMPERATURE, &Temperature_Data::temperature), asTemperature)},
      {"TEMPERATURE_OUTSIDE", always(L"Temp"), L"Temp",
       show(sensor(OUTSIDE_TEMPERATURE, &Temperature_Data::temperature), asTemperature)},
      {"PRESSURE_ALTITUDE_INSIDE", always(L"P.Alt"), L"P.Alt", show(pressureAltitude, asAltitude), true},
  };
  return types;
}
