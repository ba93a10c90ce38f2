/*
 * Answers for a kind of sensor from a fixed name and type list, and leaves `Create` to the derived
 * class.
 */
#pragma once

#include "sensors/ISensorFactory.h"

// The base of sensor kinds without settings.
class NoSetupGUISensorFactory : public ISensorFactory {
 public:
  NoSetupGUISensorFactory(std::vector<ISensorData::Type> types, std::string name);
  void loadSetupFromIni(IniFile*, const std::string&) override {}
  // Counts as accepted at once, since there is nothing to edit.
  bool setup(IniFile*, const std::string&) override { return true; }
  std::string getName() const override { return name; }
  std::vector<ISensorData::Type> getSupportedDataTypes() const override { return types; }
  bool isDataTypeSupported(ISensorData::Type type) const override;

 private:
  std::vector<ISensorData::Type> types;
  std::string name;
};
