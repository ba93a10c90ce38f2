#pragma once

#include "core/math/Angles.h"
#include "devices/DeviceSensor.h"
#include "devices/FlightRecords.h"
#include "sensors/data/Traffic_Data.h"
#include "support/Program.h"
#include "support/ScriptedApp.h"

// One sensor of a device, with a clock that the test moves.
class DeviceFixture : public testing::Test {
 protected:
  using enum ISensorData::Type;

  void pass(double seconds) { sensor->updateAt(now += seconds); }
  // Updates the sensor until it has received something. Fails if nothing comes.
  void receive(double secondsLater = 0) {
    now += secondsLater;
    EXPECT_TRUE(waitUntil([&] { return sensor->updateAt(now); }));
  }

  // The sensor's record of that type. Throws if it has failed.
  template <class Record>
  const Record& get(ISensorData::Type type = Record().getType()) {
    if (sensor->hasFailed(type)) throw std::runtime_error(std::string("no ") + getSensorDataName(type));
    return dynamic_cast<Record&>(*sensor->getData(type));
  }
  std::vector<ISensorData::Type> getLivingTypes() {
    std::vector<ISensorData::Type> living = getAllSensorDataTypes();
    std::erase_if(living, [&](ISensorData::Type type) { return sensor->hasFailed(type); });
    return living;
  }
  // The angles are in degrees, as the dials show them.
  void expectAttitude(double heading, double pitch, double roll) {
    const Matrix3x3& attitude = get<Attitude_Data>().attitude;
    const auto forward = attitude * irr::core::vector3df(0, 0, 1),
               up = attitude * irr::core::vector3df(0, 1, 0);
    EXPECT_NEAR(Angle180(CalcHeading(forward, up) - heading), 0, 0.05);
    EXPECT_NEAR(Angle180(CalcIndicatedPitch(forward, up)), pitch, 0.05);
    EXPECT_NEAR(Angle180(CalcIndicatedRoll(forward, up)), roll, 0.05);
  }
  bool isShown(const std::wstring& text) const {
    return std::ranges::any_of(context.messages.all, [&](const auto& entry) {
      return entry.second.text.find(text) != std::wstring::npos;
    });
  }

  ScriptedApp context;
  std::unique_ptr<DeviceSensor> sensor;
  double now = 100;
};
