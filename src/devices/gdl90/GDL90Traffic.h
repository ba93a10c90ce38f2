#pragma once

class DeviceRecords;
class TrafficGDL90Message;

// Keeps the record of the targets that a receiver reports.
class GDL90Traffic {
 public:
  explicit GDL90Traffic(DeviceRecords& records) : records(records) {}

  void add(const TrafficGDL90Message& report);
  // Removes the targets that haven't been reported for long. True when there were some.
  bool removeLostTargets();

 private:
  DeviceRecords& records;
};
