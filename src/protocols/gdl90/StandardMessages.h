// The messages that every GDL90 receiver may send.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "core/math/ChartPosition.h"
#include "protocols/gdl90/IGDL90Message.h"
#include "sensors/data/UATUplink_Data.h"

class HeartbeatGDL90Message : public GDL90Message<GDL90MessageType::HEARTBEAT> {
 public:
  void readFromRaw(const MessageBytes& raw) override;
  void print() const override;

  int secondsSinceMidnight = 0;  // UTC
  int messageCount = 0;
  int statusByte1 = 0, statusByte2 = 0;
};

// Where an aircraft is, and how it moves.
class TrafficGDL90Message : public GDL90Message<GDL90MessageType::TRAFFIC> {
 public:
  enum TrackKind { NO_TRACK = 0, TRUE_TRACK = 1, MAGNETIC_HEADING = 2, TRUE_HEADING = 3 };

  void readFromRaw(const MessageBytes& raw) override;
  void print() const override;

  bool trafficAlertStatus = false;
  int addressType = 1;  // 0 to 6
  std::uint32_t address = 0;
  std::optional<ChartPosition> pos;  // western longitudes are negative
  std::optional<double> pressureAltitudeMetres;
  TrackKind trackKind = NO_TRACK;  // what `trackDegrees` is
  bool isExtrapolated = true, isAirborne = false;
  int navigationIntegrityCategory = 0, navigationAccuracyCategoryPosition = 0;
  std::optional<double> groundSpeedKnots;
  std::optional<double> verticalSpeedMetresPerSecond;
  double trackDegrees = 0;
  int emitterCategory = 0;
  std::string callSign;
  int emergencyPriorityCode = 0;
};

// The same values for the aircraft that carries the receiver.
class OwnShipGDL90Message : public GDL90Message<GDL90MessageType::OWNSHIP, TrafficGDL90Message> {
 public:
  void print() const override;
};

class OwnShipGeoAltGDL90Message : public GDL90Message<GDL90MessageType::OWNSHIP_GEO_ALT> {
 public:
  void readFromRaw(const MessageBytes& raw) override;
  void print() const override;

  double altitudeMetres = 0;   // above the ellipsoid or above the sea: receivers differ
  std::optional<double> vfom;  // metres by which the altitude may be wrong
  bool vfomWarning = true;
};

// What a ground station has broadcast.
class UATUplinkGDL90Message : public GDL90Message<GDL90MessageType::UAT_UPLINK> {
 public:
  static constexpr std::size_t payloadLength = 432;

  void readFromRaw(const MessageBytes& raw) override;
  void print() const override;

  std::optional<std::uint32_t> receptionSteps;  // the time of reception, in steps of 80 ns
  UATUplinkPackage package;
};

// A message of a kind that the program doesn't read, or one that is too short for its kind.
class UnknownGDL90Message : public GDL90Message<GDL90MessageType::UNKNOWN> {
 public:
  void readFromRaw(const MessageBytes& raw) override { id = raw[0]; }
  void print() const override;

  int id = 0xFF;
};
