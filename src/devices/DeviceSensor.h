#pragma once

#include <algorithm>
#include <functional>
#include <span>
#include <utility>

#include "core/time/Timing.h"
#include "devices/DeviceRecords.h"
#include "net/ICommunicationEndpoint.h"

class ICommonAppContext;

// The base of the sensors that turn what a device sends into records. A type that the device hasn't supplied
// yet has no record. All answers hold for the time of the latest update.
class DeviceSensor : public ISensor {
 public:
  using Types = std::span<const ISensorData::Type>;
  using enum ISensorData::Type;

  bool Update() final { return updateAt(getSecs()); }
  bool updateAt(double now) {
    records.beginUpdate(now);
    return poll(now);
  }

  bool wasUpdated(ISensorData::Type type) const final { return records.isUpdated(type); }
  ISensorData* getData(ISensorData::Type type) final { return records.get(type); }
  bool isDataTypeSupported(ISensorData::Type type) const final { return std::ranges::count(types, type) > 0; }
  std::vector<ISensorData::Type> getSupportedDataTypes() const final { return {types.begin(), types.end()}; }
  bool hasFailed(ISensorData::Type type) const override { return records.hasFailed(type); }
  virtual bool isConnected() const = 0;
  void carryOutRequests() final {
    if (request) std::exchange(request, nullptr)();
  }

 protected:
  // The list must outlive the sensor.
  explicit DeviceSensor(Types types) : types(types) {}
  WarningLevel getLevel(ISensorData::Type type) const override {
    return isConnected() ? records.getLevel(type) : WRONG;
  }
  // Reads what has arrived, without waiting. True when something has.
  virtual bool poll(double now) = 0;
  // For questions to the pilot: the frame loop calls `what` when no other dialog is open.
  void doLater(std::function<void()> what) { request = std::move(what); }
  // Null when the line can't be opened; the pilot is told.
  std::unique_ptr<ICommunicationEndpoint> openSerialLine(ICommonAppContext& context,
                                                         const std::string& device, int baudRate);

  DeviceRecords records;

 private:
  const Types types;
  std::function<void()> request;
};
