#pragma once

#include "devices/DeviceSensor.h"
#include "devices/DeviceSensorFactory.h"
#include "devices/OwnedMessage.h"
#include "devices/autopilot/DeadReckoning.h"
#include "devices/autopilot/VuzAzaLink.h"

class IPanelContext;
class SensorManager;

// A Vuzaza autopilot: it supplies flight data, and is told how to follow the current leg. While it is there,
// the altimeter shows the autopilot's altitude.
class VuzAzaSensor : public DeviceSensor {
 public:
  static constexpr char kindName[] = "Vuzaza Autopilot + Sensors";
  static constexpr ISensorData::Type supportedTypes[] = {
      ACCELERATION, ATTITUDE,  AIR_SPEED,      ALTITUDE,        GPS, GROUND_SPEED, HEADING,
      POSITION,     TURN_RATE, VERTICAL_SPEED, OUTSIDE_PRESSURE};

  // The usual addresses: in the autopilot's own Wi-Fi, else through a program on this computer.
  explicit VuzAzaSensor(IPanelContext& context,
                        std::vector<IPAddress> addresses = {{"192.168.4.1", 9876}, {"127.0.0.1", 9876}});
  ~VuzAzaSensor() override;

  std::string getName() const override { return kindName; }
  bool isConnected() const override { return connected.value_or(false); }
  WarningLevel getWarning(ISensorData::Type type) const override;
  std::string getSensorDetails() const override { return isConnected() ? "Connected" : "Disconnected"; }
  // There is nothing to calibrate: the button switches the steering on and off.
  bool OnCalibrate() override;
  const wchar_t* getCalibLabelOverride() const override { return L"A/P"; }

 private:
  bool poll(double now) override;
  void watchConnection(bool isConnectedNow);
  void writeMotion(const VuzAzaNews::Motion& motion);
  void writeFix(const VuzAzaNews::Fix& fix);
  bool writePrediction();
  bool hasGoodFix() const;
  ProcedureData createSteering() const;

  IPanelContext& context;
  SensorManager& manager;
  OwnedMessage message;
  std::optional<bool> connected;  // nothing before the first update
  bool autopilotEnabled = true;
  double endOfFix = 0;  // seconds
  DeadReckoning reckoning;
  VuzAzaLink link;
};

using VuzAzaSensorFactory = PlainSensorFactory<VuzAzaSensor, IPanelContext>;
