#pragma once

#include <array>

#include "core/math/ChartPosition.h"
#include "devices/DeviceSensor.h"
#include "devices/DeviceSensorFactory.h"
#include "devices/position/LocationDialog.h"

// For planning on the ground: the aircraft stands where the pilot puts it. He is asked for the place as soon
// as there is a chart. Nothing is measured, so every level is "wrong"; yet what he has chosen never fails.
class PositionSimulationSensor : public DeviceSensor {
 public:
  static constexpr char kindName[] = "Position Simulation";
  // All types, so that no real sensor's data mix with the simulated ones.
  static constexpr auto supportedTypes = [] {
    std::array<ISensorData::Type, TYPE_COUNT> all{};
    for (int i = 0; i < TYPE_COUNT; ++i) all[i] = ISensorData::Type(i);
    return all;
  }();

  explicit PositionSimulationSensor(IPlanningContext& context)
      : DeviceSensor(supportedTypes), context(context) {}

  std::string getName() const override { return kindName; }
  bool isConnected() const override { return false; }
  // There is nothing to calibrate: the button asks for another place.
  bool OnCalibrate() override;
  const wchar_t* getCalibrationLabel() const override { return L"LOCATION"; }
  void OnScreenChanged() override;

  void setSimulation(ChartPosition position, int headingDegrees, double altitudeMetres);

 private:
  bool poll(double now) override;
  bool hasChartData() const;
  void askForLocation();

  IPlanningContext& context;
  LocationTexts texts;
  bool hasAsked = false;
  bool wasInterrupted = false;  // by a new screen size
};

using PositionSimulationSensorFactory = PlainSensorFactory<PositionSimulationSensor, IPlanningContext>;
