#pragma once

#include <array>
#include <optional>

#include "devices/DeviceRecords.h"
#include "devices/gdl90/GDL90MessageStore.h"
#include "devices/gdl90/GDL90Rates.h"
#include "devices/gdl90/GDL90Settings.h"
#include "engine/Engine.h"

class OwnShipGDL90Message;
class TalosGPSMessage;

// Makes flight data from a receiver's messages. Every family of receivers sends only some kinds of them. So
// each record comes from the best message that is fresh, and lives as long as that message does.
class GDL90Derivation {
 public:
  // All three must outlive it.
  GDL90Derivation(GDL90Flavor flavor, const GDL90MessageStore& messages, const GDL90Calibration& calibration,
                  DeviceRecords& records)
      : flavor(flavor), messages(messages), calibration(calibration), records(records) {}

  // Derives all records but traffic and uplinks, for the time of the records' update.
  void update();

 private:
  struct Direction {
    double degrees;
    const IGDL90Message* source;
  };
  // In the order in which they are preferred.
  enum DirectionKind { TRACK, TRUE_HEADING, MAGNETIC_HEADING, KIND_COUNT };
  using Directions = std::array<std::optional<Direction>, KIND_COUNT>;

  // The message of that class; null unless there is a fresh and valid one.
  template <class Message>
  const Message* get() const;
  const OwnShipGDL90Message* getTrustedOwnShip() const;
  const TalosGPSMessage* getTalosFix() const;
  template <class Record>
  void write(const IGDL90Message& source, const Record& record, ISensor::WarningLevel level = ISensor::GOOD);

  Directions findDirections() const;
  void deriveHeadings(const Directions& directions);
  void deriveAttitude();
  void deriveTurnRate();
  void deriveAcceleration();
  void deriveAirSpeed();
  void deriveVerticalSpeed();
  void derivePressures();
  void deriveAltitude();
  void deriveTemperature();
  void deriveAngleOfAttack();
  void derivePositionAndSpeed();
  void deriveTalosFix();
  void deriveLevilFix(const std::optional<Direction>& track);
  void markUnwrittenTypes();

  const GDL90Flavor flavor;
  const GDL90MessageStore& messages;
  const GDL90Calibration& calibration;
  DeviceRecords& records;

  std::array<std::optional<GDL90MessageType>, ISensorData::TYPE_COUNT> sources;  // of each record
  double lastHeading = 0;                                                        // degrees
  TurnRateFromHeading turn;
  ClimbFromPressure climb;
  TimedSmoother<double> gyroTurnRate{0.1, 2};
  TimedSmoother<irr::core::vector3d<double>> acceleration{0.1, 2};
};
