#pragma once

#include "ahrs/IMUSettings.h"
#include "ahrs/unit/UnitAddress.h"
#include "sensors/ISensorFactory.h"

class IPanelContext;

class FlightStateIMUFactory : public ISensorFactory {
 public:
  explicit FlightStateIMUFactory(IPanelContext& context, UnitAddress unit = {})
      : context(context), unit(std::move(unit)) {}

  void loadSetupFromIni(IniFile* config, const std::string& section) override;
  // The tuning of the internal fusion.
  bool setup(IniFile* config, const std::string& section) override;
  std::unique_ptr<ISensor> Create() override;
  std::string getName() const override;
  std::vector<ISensorData::Type> getSupportedDataTypes() const override;
  // Denies the two landing beams, which the list has: only a radio that is tuned to one gives it.
  bool isDataTypeSupported(ISensorData::Type type) const override;

 private:
  IPanelContext& context;
  const UnitAddress unit;
  IMUSettings settings;
};
