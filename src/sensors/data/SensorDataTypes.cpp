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
#include "sensors/data/LocGs_Data.h"
#include "sensors/data/Position_Data.h"
#include "sensors/data/Pressure_Data.h"
#include "sensors/data/Raw_Data.h"
#include "sensors/data/Temperature_Data.h"
#include "sensors/data/Traffic_Data.h"
#include "sensors/data/TurnRate_Data.h"
#include "sensors/data/UATUplink_Data.h"
#include "sensors/data/VerticalSpeed_Data.h"

namespace {

template <class Record, auto... arguments>
std::unique_ptr<ISensorData> make() {
  return std::make_unique<Record>(arguments...);
}

struct DataType {
  const char* name;
  std::size_t smallestImageSize;
  std::unique_ptr<ISensorData> (*create)();
};

// By the type's number.
constexpr DataType types[] = {
    {"GPS", GPS_Data::imageSize, make<GPS_Data>},
    {"Attitude", Attitude_Data::imageSize, make<Attitude_Data>},
    {"Heading", Heading_Data::imageSize, make<Heading_Data>},
    {"Acceleration", Acceleration_Data::imageSize, make<Acceleration_Data>},
    {"Position", Position_Data::imageSize, make<Position_Data>},
    {"Altitude", Altitude_Data::imageSize, make<Altitude_Data>},
    {"GroundSpeed", GroundSpeed_Data::imageSize, make<GroundSpeed_Data>},
    {"VerticalSpeed", VerticalSpeed_Data::imageSize, make<VerticalSpeed_Data>},
    {"TurnRate", TurnRate_Data::imageSize, make<TurnRate_Data>},
    {"AirSpeed", AirSpeed_Data::imageSize, make<AirSpeed_Data>},
    {"InsidePressure", Pressure_Data::imageSize, make<Pressure_Data, Pressure_Data::none, true, 0u>},
    {"OutsidePressure", Pressure_Data::imageSize, make<Pressure_Data, Pressure_Data::none, false, 0u>},
    {"InsideTemperature", Temperature_Data::imageSize,
     make<Temperature_Data, Temperature_Data::none, true, 0u>},
    {"OutsideTemperature", Temperature_Data::imageSize,
     make<Temperature_Data, Temperature_Data::none, false, 0u>},
    {"Raw", Raw_Data::smallestImageSize, make<Raw_Data>},
    {"Traffic", Traffic_Data::smallestImageSize, make<Traffic_Data>},
    {"Localizer", LocGs_Data::imageSize, make<LocGs_Data, true>},
    {"Glideslope", LocGs_Data::imageSize, make<LocGs_Data, false>},
    {"UAT Uplink", UATUplink_Data::smallestImageSize, make<UATUplink_Data>},
    {"Angle of Attack", AngleOfAttack_Data::imageSize, make<AngleOfAttack_Data>},
    {"True and Magnetic Heading", ExtendedHeading_Data::imageSize, make<ExtendedHeading_Data>},
};
static_assert(std::size(types) == ISensorData::TYPE_COUNT);

}  // namespace

bool isSensorDataType(int type) { return type >= 0 && type < ISensorData::TYPE_COUNT; }

std::vector<ISensorData::Type> getAllSensorDataTypes() {
  std::vector<ISensorData::Type> all;
  for (int type = 0; type < ISensorData::TYPE_COUNT; ++type) all.push_back(ISensorData::Type(type));
  return all;
}

std::unique_ptr<ISensorData> createSensorData(ISensorData::Type type) {
  return isSensorDataType(type) ? types[type].create() : nullptr;
}

const char* getSensorDataName(ISensorData::Type type) {
  return isSensorDataType(type) ? types[type].name : "";
}

std::size_t getSmallestImageSize(ISensorData::Type type) {
  return isSensorDataType(type) ? types[type].smallestImageSize : 0;
}
