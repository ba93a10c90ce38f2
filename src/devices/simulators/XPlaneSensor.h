/*
 * Declares the sensor that reads X-Plane's datagrams, and the factory that makes it. The base
 * class owns the socket and calls readDatagram, which splits the bytes into rows; readRow then
 * calls the write function for each row. Only the mean turn rate and the traffic's state are kept
 * here from one datagram to the next, while the other values go straight into the records.
 */
#pragma once

#include "devices/DeviceSensorFactory.h"
#include "devices/simulators/SimulatorSensor.h"
#include "devices/simulators/XPlaneTraffic.h"

// The X-Plane simulator. Each row that is ticked in X-Plane's data output supplies its own types.
class XPlaneSensor : public SimulatorSensor {
 public:
  static constexpr char kindName[] = "XPlane Flight Simulator";
  // The constructor hands this list to the base class. It names the types that the rows can supply
  // together, so a new kind of record in readRow needs its entry here as well.
  static constexpr ISensorData::Type supportedTypes[] = {GPS,
                                                         ATTITUDE,
                                                         HEADING,
                                                         ACCELERATION,
                                                         POSITION,
                                                         ALTITUDE,
                                                         GROUND_SPEED,
                                                         VERTICAL_SPEED,
                                                         TURN_RATE,
                                                         AIR_SPEED,
                                                         OUTSIDE_PRESSURE,
                                                         INSIDE_PRESSURE,
                                                         INSIDE_TEMPERATURE,
                                                         OUTSIDE_TEMPERATURE,
                                                         TRAFFIC,
                                                         LOCALIZER,
                                                         GLIDESLOPE};

  explicit XPlaneSensor(ISensorContext& context, int port = 49000);
  std::string getName() const override { return kindName; }
  std::string getSensorDetails() const override {
    return "Receives sensor data from the XPlane flight simulator.";
  }

 private:
  // Checks the size before it reads the first row, so a refused datagram leaves the records
  // untouched.
  bool readDatagram(std::span<const std::byte> datagram) override;
  void readRow(int index, const XPlaneRow& row);
  void writeTime(float hoursOfDay);
  void writeSpeeds(double airSpeed, double groundSpeed);
  void writeAtmosphere(double inchesOfMercury, double temperature);
  void writeTurnRate(double radiansPerSecond);
  void writeAttitude(double pitch, double roll, double heading);
  void writeSideslip(double degrees);
  void writePosition(double latitude, double longitude, double feet);
  void writeBeam(ISensorData::Type type, float dots);
  // Not virtual: it hides the base class's version, calls it, and adds a fixed date.
  GPS_Data& changeFix();
  Traffic_Data& changeTraffic();

  Blurred<double> turnRate{2};
  // Has to outlive the single row, because a longitude is paired with the latitude that an earlier
  // row has left in it.
  XPlaneTraffic traffic;
};

using XPlaneSensorFactory = PlainSensorFactory<XPlaneSensor, ISensorContext>;
