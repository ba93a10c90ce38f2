#pragma once

#include <memory>
#include <string>
#include <vector>

#include "sensors/ISensor.h"

class IniFile;

// One kind of sensor. Its place in the manager's list is stored in the configuration.
class ISensorFactory {
 public:
  virtual ~ISensorFactory() = default;
  virtual void OnScreenChanged() {}
  // Reads the settings for the next `Create` from that section.
  virtual void loadSetupFromIni(IniFile* config, const std::string& section) = 0;
  // Lets the pilot edit the section; true when he accepted.
  virtual bool setup(IniFile* config, const std::string& section) = 0;
  // Never null.
  virtual std::unique_ptr<ISensor> Create() = 0;
  virtual std::string getName() const = 0;
  virtual std::vector<ISensorData::Type> getSupportedDataTypes() const = 0;
  virtual bool isDataTypeSupported(ISensorData::Type type) const = 0;
};
