// What ForeFlight, Stratux and Levil have added to GDL90. Angles are in degrees: the right wing down and the
// nose up are positive.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "protocols/gdl90/IGDL90Message.h"

class FFIdMessage : public GDL90Message<GDL90MessageType::FFID> {
 public:
  void readFromRaw(const MessageBytes& raw) override;
  void print() const override;

  std::uint64_t serialNumber = ~std::uint64_t(0);
  std::string deviceName, deviceLongName;
  bool isOwnShipMSLAltitude = true;  // else the geometric altitude is above the ellipsoid
};

class FFAHRSMessage : public GDL90Message<GDL90MessageType::FFAHRS> {
 public:
  void readFromRaw(const MessageBytes& raw) override;
  void print() const override;

  std::optional<double> roll, pitch, heading;
  bool isTrueHeading = true;
  std::optional<double> indicatedAirspeed, trueAirspeed;  // knots
};

class StratuxHeartbeatMessage : public GDL90Message<GDL90MessageType::STRATUX_HEARTBEAT> {
 public:
  void readFromRaw(const MessageBytes& raw) override;
  void print() const override;

  bool isAHRSValid = false, isGPSValid = false;
  int protocolVersion = 0;
};

class StratuxAHRSMessage : public GDL90Message<GDL90MessageType::STRATUX_AHRS> {
 public:
  void readFromRaw(const MessageBytes& raw) override;
  void print() const override;

  std::optional<double> roll, pitch, heading;
  std::optional<double> slipSkid;
  std::optional<double> yawRate;            // degrees per second
  std::optional<double> gLoad;              // metres per second squared; positive in level flight
  std::optional<double> indicatedAirspeed;  // knots
  std::optional<double> pressureAltitudeMetres;
  std::optional<double> verticalSpeed;  // metres per second
};

class LevilAoAMessage : public GDL90Message<GDL90MessageType::LEVIL_AOA> {
 public:
  void readFromRaw(const MessageBytes& raw) override;
  void print() const override;

  std::optional<double> aoa;          // 1 at the stall
  std::optional<double> outsideTemp;  // degrees Fahrenheit
  int speedOffset = 0, altitudeOffset = 0, turbineSpeed = 0;
};

class LevilGPSStatus : public GDL90Message<GDL90MessageType::LEVIL_GPS_STATUS> {
 public:
  void readFromRaw(const MessageBytes& raw) override;
  void print() const override;

  bool sbasValid = false;
  int numSats = 0;
  double power = 0;
  int outputRate = 0;
};
