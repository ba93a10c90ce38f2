#pragma once

#include "ahrs/IMUSettings.h"
#include "ahrs/unit/UnitAddress.h"
#include "sensors/ISensorFactory.h"

class IPanelContext;

class AttitudeSensorFactory : public ISensorFactory {
 public:
  explicit AttitudeSensorFactory(IPanelContext& context, UnitAddress unit = {})
      : context(context), unit(std::move(unit)) {}

  void loadSetupFromIni(IniFile* config, const std::string& section) override;
  // Lets the pilot tune the internal fusion.
  bool setup(IniFile* config, const std::string& section) override;
  std::unique_ptr<ISensor> Create() override;
  std::string getName() const override;
  std::vector<ISensorData::Type> getSupportedDataTypes() const override;
  // False for localizer and glideslope, though the list of types has them: they only come while a radio is
  // tuned to them.
  bool isDataTypeSupported(ISensorData::Type type) const override;

 private:
  IPanelContext& context;
  const UnitAddress unit;
  IMUSettings settings;
};
