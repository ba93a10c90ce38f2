/*
 * Maps the number of a sensor data type to its name and to a function that creates an empty
 * record. Both lookups index one constant table by the type's number, and both ask the same range
 * check first, so a number outside the enumeration gets null or an empty name instead of a table
 * row.
 */
#include "sensors/data/SensorDataTypes.h"

#include "sensors/data/Acceleration_Data.h"
#include "sensors/data/AirSpeed_Data.h"
#include "sensors/data/Altitude_Data.h"
#include "sensors/data/AngleOfAttack_Data.h"
#include "sensors/data/Attitude_Data.h"
#include "sensors/data/ExtendedHeading_Data.h"
#include "sensors/data/GPS_Data.h"
#include "sensors/data/GroundSpeed_Data.h"
#include "sensors/data/Heading_Data.h"
#include "sensors/data/LandingBeam_Data.h"
#include "sensors/data/Position_Data.h"
#include "sensors/data/Pressure_Data.h"
#include "sensors/data/Raw_Data.h"
#include "sensors/data/Temperature_Data.h"
#include "sensors/data/Traffic_Data.h"
#include "sensors/data/TurnRate_Data.h"
#include "sensors/data/UATUplink_Data.h"
#include "sensors/data/VerticalSpeed_Data.h"

namespace {

// The constructor's arguments are template arguments, so each instantiation is a plain function
// without parameters and its address fits the table. `make<LandingBeam_Data, true>` calls the
// constructor with `true`.
template <class Record, auto... arguments>
std::unique_ptr<ISensorData> make() {
  return std::make_unique<Record>(arguments...);
}

struct DataType {
  const char* name;
  std::unique_ptr<ISensorData> (*create)();
};

// By the type's number.
constexpr DataType types[] = {
    {"GPS", make<GPS_Data>},
    {"Attitude", make<Attitude_Data>},
    {"Heading", make<Heading_Data>},
    {"Acceleration", make<Acceleration_Data>},
    {"Position", make<Position_Data>},
    {"Altitude", make<Altitude_Data>},
    {"GroundSpeed", make<GroundSpeed_Data>},
    {"VerticalSpeed", make<VerticalSpeed_Data>},
    {"TurnRate", make<TurnRate_Data>},
    {"AirSpeed", make<AirSpeed_Data>},
    {"InsidePressure", make<Pressure_Data, Pressure_Data::none, true, 0u>},
    {"OutsidePressure", make<Pressure_Data, Pressure_Data::none, false, 0u>},
    {"InsideTemperature", make<Temperature_Data, Temperature_Data::none, true, 0u>},
    {"OutsideTemperature", make<Temperature_Data, Temperature_Data::none, false, 0u>},
    {"Raw", make<Raw_Data>},
    {"Traffic", make<Traffic_Data>},
    {"Localizer", make<LandingBeam_Data, true>},
    {"Glideslope", make<LandingBeam_Data, false>},
    {"UAT Uplink", make<UATUplink_Data>},
    {"Angle of Attack", make<AngleOfAttack_Data>},
    {"True and Magnetic Heading", make<ExtendedHeading_Data>},
};
// Stops the build when the enumeration and the table differ in length. It compares only the
// counts: rows in the wrong order still compile, and a type would then get another one's name and
// record.
static_assert(std::size(types) == ISensorData::TYPE_COUNT);

}  // namespace

// Takes an `int`, so that a number read from a file can be tested before it is used as an index.
bool isSensorDataType(int type) { return type >= 0 && type < ISensorData::TYPE_COUNT; }

std::vector<ISensorData::Type> getAllSensorDataTypes() {
  std::vector<ISensorData::Type> all;
  for (int type = 0; type < ISensorData::TYPE_COUNT; ++type) all.push_back(ISensorData::Type(type));
  return all;
}

std::unique_ptr<ISensorData> createSensorData(ISensorData::Type type) {
  // The check has to come before the index.
  return isSensorDataType(type) ? types[type].create() : nullptr;
}

const char* getSensorDataName(ISensorData::Type type) {
  return isSensorDataType(type) ? types[type].name : "";
}
