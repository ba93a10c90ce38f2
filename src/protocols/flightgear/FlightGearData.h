#pragma once

#include <array>
#include <cstddef>
#include <optional>
#include <span>

// One datagram of the flight simulator FlightGear, as media/flightgear/velmora.xml makes it send them.
struct FlightGearData {
  static constexpr std::size_t datagramSize = 168;
  // Nothing for a datagram of another size.
  static std::optional<FlightGearData> decode(std::span<const std::byte> datagram);
  void print() const;

  double pitchRadians, headingRadians,
      rollRadians;  // the nose up and the right wing down are positive
  std::array<double, 3> rates;
  // Metres per second squared, as a plumb line feels them: forward, to the left, down.
  std::array<double, 3> acceleration;
  double groundTrack;  // degrees
  double groundSpeedKnots;
  double altitudeMetres;
  double latitude, longitude;                     // degrees
  double verticalSpeed;                           // metres per second
  double temperature;                             // degrees Celsius
  int hours, minutes, seconds, day, month, year;  // UTC
  double pressure;                                // hPa
  double indicatedAirSpeed;                       // knots
};
