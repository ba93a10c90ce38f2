#pragma once

#include "devices/DeviceSensor.h"
#include "devices/OwnedMessage.h"
#include "devices/autopilot/DeadReckoning.h"
#include "devices/autopilot/VuzAzaLink.h"

class IPanelContext;
class SensorManager;

// A Vuzaza autopilot: it supplies flight data, and is told how to follow the current leg. While this sensor
// exists, the altimeter shows the autopilot's altitude.
class VuzAzaSensor : public DeviceSensor {
 public:
  static constexpr char kindName[] = "Vuzaza Autopilot + Sensors";
  static constexpr ISensorData::Type supportedTypes[] = {
      ACCELERATION, ATTITUDE,  AIR_SPEED,      ALTITUDE,        GPS, GROUND_SPEED, HEADING,
      POSITION,     TURN_RATE, VERTICAL_SPEED, OUTSIDE_PRESSURE};

  // Tries to connect to the addresses in turn. `autopilotEnabled` is the pilot's switch, and must outlive the
  // sensor.
  VuzAzaSensor(IPanelContext& context, std::vector<SocketAddress> addresses, bool& autopilotEnabled);
  ~VuzAzaSensor() override;

  std::string getName() const override { return kindName; }
  bool isConnected() const override { return connected.value_or(false); }
  std::string getSensorDetails() const override { return isConnected() ? "Connected" : "Disconnected"; }
  // There is nothing to calibrate: the button switches the steering on and off.
  bool OnCalibrate() override;
  const wchar_t* getCalibrationLabel() const override { return L"AUTOPILOT"; }

 private:
  WarningLevel getLevel(ISensorData::Type type) const override;
  bool poll(double now) override;
  void watchConnection(bool isConnectedNow);
  void writeMotion(const VuzAzaNews::Motion& motion);
  void writePressure(const VuzAzaValues& values, double end);
  void writeFix(const VuzAzaNews::Fix& fix);
  bool writePrediction();
  bool hasGoodFix() const;
  SteeringData createSteering() const;

  IPanelContext& context;
  SensorManager& manager;
  bool& autopilotEnabled;
  OwnedMessage message;
  std::optional<bool> connected;  // nothing before the first update
  double endOfFix = 0;            // seconds
  double lastHeading = 0;         // degrees
  DeadReckoning reckoning;
  VuzAzaLink link;
};
