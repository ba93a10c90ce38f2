#pragma once

#include <cstddef>

#include "protocols/MessageBytes.h"

enum class GDL90MessageType {
  HEARTBEAT,
  UPLINK,  // no message has this type
  OWNSHIP,
  OWNSHIP_GEO_ALT,
  TRAFFIC,
  FFAHRS,
  FFID,
  STRATUX_HEARTBEAT,
  STRATUX_AHRS,
  UAT_UPLINK,
  TALOS_PRESSURE,
  TALOS_TEMPERATURE,
  TALOS_GPS,
  TALOS_GYRO,
  TALOS_ACC,
  TALOS_AOA,
  LEVIL_AOA,
  LEVIL_GPS_STATUS,
  UNKNOWN,
};

// A message from a GDL90 receiver. A value that the receiver marks as missing is an empty optional.
class IGDL90Message {
 public:
  static constexpr std::size_t knownTypeCount = std::size_t(GDL90MessageType::UNKNOWN);
  static constexpr const char* typeNames[knownTypeCount] = {
      "HEARTBEAT",    "UPLINK",          "OWNSHIP",        "OWNSHIP_GEO_ALT",
      "TRAFFIC",      "FFAHRS",          "FFID",           "STRATUX_HEARTBEAT",
      "STRATUX_AHRS", "UAT_UPLINK",      "TALOS_PRESSURE", "TALOS_TEMPERATURE",
      "TALOS_GPS",    "TALOS_GYRO",      "TALOS_ACC",      "TALOS_AOA",
      "LEVIL_AOA",    "LEVIL_GPS_STATUS"};

  virtual ~IGDL90Message() = default;
  virtual GDL90MessageType getType() const = 0;
  // Reads the values. The bytes begin with the message's identifier, and end before the check sequence.
  virtual void readFromRaw(const MessageBytes& raw) = 0;
  // Writes the message's values to standard output.
  virtual void print() const = 0;
};

// The base of a message class whose type is `messageType`.
template <GDL90MessageType messageType, class Base = IGDL90Message>
class GDL90Message : public Base {
 public:
  static constexpr GDL90MessageType type = messageType;
  GDL90MessageType getType() const override { return type; }
};
