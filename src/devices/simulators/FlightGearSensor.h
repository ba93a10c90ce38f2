/*
 * Declares the sensor that makes a whole set of flight data out of a flight simulator's datagrams,
 * with the state it needs to work out a turn rate.
 */
#pragma once

#include "devices/DeviceSensorFactory.h"
#include "devices/Slope.h"
#include "devices/simulators/Blurred.h"
#include "devices/simulators/SimulatorSensor.h"

/* Declared only, as references are all that is needed here. */
struct FlightGearData;

class FlightGearSensor : public SimulatorSensor {
 public:
  static constexpr char kindName[] = "FlightGear Flight Simulator";
  /* Has to name the type of each record that the datagrams lead to, the derived turn rate
     included. */
  static constexpr ISensorData::Type supportedTypes[] = {
      GPS,          ATTITUDE,       HEADING,   ACCELERATION, POSITION,         ALTITUDE,
      GROUND_SPEED, VERTICAL_SPEED, TURN_RATE, AIR_SPEED,    OUTSIDE_PRESSURE, OUTSIDE_TEMPERATURE};

  explicit FlightGearSensor(ISensorContext& context, int port = 6789);
  std::string getName() const override { return "FlightGearSensor"; }
  std::string getSensorDetails() const override {
    return "Useful in combination with the FlightGear flight simulator.";
  }

 private:
  bool readDatagram(std::span<const std::byte> datagram) override;
  void writeFix(const FlightGearData& data);
  void writeTurnRate(double heading);

  /* The heading's slope is noisy, so turnRate smooths it over a width of one second before it is
     written. */
  Slope turn{Slope::ANGLE, 0.01};
  Blurred<double> turnRate{1};
};

using FlightGearSensorFactory = PlainSensorFactory<FlightGearSensor, ISensorContext>;
