/*
 * Makes speed dials from settings that hold the standard values until loadSetupFromIni replaces
 * them; a dial made earlier keeps the scale it was built with.
 */
#pragma once

#include "panels/dials/DialFactory.h"
#include "panels/dials/speed/SpeedIndicator.h"

class SpeedIndicatorFactory : public DialFactory {
 public:
  explicit SpeedIndicatorFactory(IPanelContext* context)
      : DialFactory(context, "media/speed_preview.png", "Ground/AirSpeedIndicator", 0) {}

  void loadSetupFromIni(IniFile* config, const std::string& section) override;
  bool setup(IniFile* config, const std::string& section) override;
  std::unique_ptr<IPanel> Create() override;

 private:
  SpeedIndicator::Settings settings;
};
