/*
 * Decodes a datagram of the flight simulator FlightGear into a struct and prints such a struct to
 * standard output. Decoding checks the size first, then walks once from front to back, each number
 * starting where the one before it ended. Nothing is kept between calls.
 */
#include "protocols/flightgear/FlightGearData.h"

#include <cstdio>
#include <utility>

#include "protocols/MessageBytes.h"

std::optional<FlightGearData> FlightGearData::decode(std::span<const std::byte> datagram) {
  // 16 doubles, 6 integers of four bytes and 2 more doubles make 128 + 24 + 16 = 168 bytes.
  // MessageBytes reads missing bytes as 0, so a short datagram must be refused here.
  if (datagram.size() != datagramSize) return std::nullopt;
  const MessageBytes bytes(datagram);
  std::size_t offset = 0;
  // std::exchange hands out the old offset and moves it behind the number.
  const auto real = [&] { return bytes.f64BE(std::exchange(offset, offset + 8)); };
  const auto whole = [&] { return bytes.s32BE(std::exchange(offset, offset + 4)); };
  // A braced list is evaluated from left to right, so the order of these lines is the order of the
  // numbers in the datagram.
  return FlightGearData{.pitchRadians = real(),
                        .headingRadians = real(),
                        .rollRadians = real(),
                        .rates = {real(), real(), real()},
                        .acceleration = {real(), real(), real()},
                        .groundTrack = real(),
                        .groundSpeedKnots = real(),
                        .altitudeMetres = real(),
                        .latitude = real(),
                        .longitude = real(),
                        .verticalSpeed = real(),
                        .temperature = real(),
                        .hours = whole(),
                        .minutes = whole(),
                        .seconds = whole(),
                        .day = whole(),
                        .month = whole(),
                        .year = whole(),
                        .pressure = real(),
                        .indicatedAirSpeed = real()};
}

void FlightGearData::print() const {
  std::printf("FlightGearData: Rotation: %f, %f, %f\n", pitchRadians, headingRadians, rollRadians);
  std::printf("Rate: %f, %f, %f\n", rates[0], rates[1], rates[2]);
  std::printf("Acc: %f, %f, %f\n", acceleration[0], acceleration[1], acceleration[2]);
  std::printf("Groundtrack: %f\nGroundspeed: %f\nAltitude: %f\n", groundTrack, groundSpeedKnots,
              altitudeMetres);
  std::printf("latitude: %f, longitude: %f\n", latitude, longitude);
  std::printf("Vertical Speed: %f\nTemperature: %f\n", verticalSpeed, temperature);
  std::printf("UTC: %i:%i:%i\nDate: %i/%i/%i\n", hours, minutes, seconds, year, month, day);
  std::printf("Pressure: %f\nKias: %f\n", pressure, indicatedAirSpeed);
}
