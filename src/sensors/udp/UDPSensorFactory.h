#pragma once

#include "sensors/ISensorFactory.h"
#include "sensors/data/SensorDataTypes.h"

class ISensorContext;

class UDPSensorFactory : public ISensorFactory {
 public:
  explicit UDPSensorFactory(ISensorContext& context) : context(context) {}

  void loadSetupFromIni(IniFile* config, const std::string& section) override;
  bool setup(IniFile* config, const std::string& section) override;
  std::unique_ptr<ISensor> Create() override;
  std::string getName() const override { return "UDP (forwarded data)"; }
  std::vector<ISensorData::Type> getSupportedDataTypes() const override { return getAllSensorDataTypes(); }
  bool isDataTypeSupported(ISensorData::Type type) const override { return isSensorDataType(type); }

 private:
  static constexpr int standardTimeOut = 2500;  // milliseconds, for sources that send once a second

  ISensorContext& context;
  bool ipv6 = false;
  int bindPort = 1991;
  int bufferSize = 1048576;
  int timeOut = standardTimeOut;
};
