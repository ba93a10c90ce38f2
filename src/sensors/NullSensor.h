#pragma once

#include <array>
#include <memory>

#include "sensors/ISensor.h"

// Stands in wherever no sensor is chosen. It has an empty record of each type, and calls all of them WRONG.
class NullSensor : public ISensor {
 public:
  NullSensor();
  std::string getName() const override { return "NullSensor"; }
  bool Update() override { return false; }
  bool wasUpdated(ISensorData::Type) const override { return false; }
  ISensorData* getData(ISensorData::Type type) override;
  bool isDataTypeSupported(ISensorData::Type type) const override;
  std::vector<ISensorData::Type> getSupportedDataTypes() const override;

 protected:
  WarningLevel getLevel(ISensorData::Type) const override { return WRONG; }

  std::array<std::unique_ptr<ISensorData>, ISensorData::TYPE_COUNT> records;  // by their type
};
