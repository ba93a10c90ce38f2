#pragma once

#include <bitset>
#include <cstdint>
#include <map>
#include <optional>
#include <vector>

#include "sensors/ISensor.h"
#include "sensors/ISensorDataReceiver.h"
#include "sensors/ISensorForwarder.h"

// Passes on the data of those sensors that are the default ones when the forwarder is made. It does so in
// batches: each sensor has at most one in a forward period, with the newest record of every type that was
// refreshed since the sensor's last batch. Of a type that has failed nothing is passed on until the type is
// back. Uplinks wait for no batch, as they stand in their record for one update only: each is passed on once,
// when it comes.
class PeriodicForwarder : public ISensorForwarder, public ISensorDataReceiver {
 public:
  ~PeriodicForwarder() override;
  PeriodicForwarder(const PeriodicForwarder&) = delete;
  PeriodicForwarder& operator=(const PeriodicForwarder&) = delete;

  void forward(ISensor* sensor) final;
  // Sends the batches that are due, also of sensors that have brought nothing since.
  void OnSensorUpdate(SensorManager* manager) override;
  void setForwardPeriod(int milliseconds) final;
  void setPause(bool pause) final { paused = pause; }

 protected:
  // The manager and its sensors must outlive the forwarder.
  PeriodicForwarder(SensorManager* manager, int forwardPeriod);

  virtual void sendBatch(ISensor& sensor, const std::vector<ISensorData*>& records) = 0;
  // Called once when a type that was passed on has failed.
  virtual void sendFailure(ISensorData::Type) {}

  int getForwardPeriod() const { return forwardPeriod; }
  const std::map<ISensorData::Type, ISensor*>& getSources() const { return sources; }
  // From now on, nothing of that sensor is passed on.
  void leaveOut(const ISensor* sensor);
  void addToNextBatch(ISensorData::Type type) { waiting.set(type); }

 private:
  void sendUplinks(ISensor& sensor);
  void holdBackFailedTypes();
  std::vector<ISensorData*> takeWaitingRecords(ISensor* sensor);

  SensorManager* const manager;
  std::map<ISensorData::Type, ISensor*> sources;
  std::bitset<ISensorData::TYPE_COUNT> waiting;
  std::bitset<ISensorData::TYPE_COUNT> passedOn;  // types that have been passed on since they last failed
  std::map<ISensor*, std::optional<std::uint64_t>> lastBatches;  // in milliseconds of the program's clock
  int forwardPeriod;                                             // milliseconds, above 0
  bool paused = false;
};
