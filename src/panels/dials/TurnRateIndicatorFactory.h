/*
 * Makes turn dials; their number stays off until loadSetupFromIni turns it on, which affects only
 * the dials created after that.
 */
#pragma once

#include "panels/dials/DialFactory.h"

class TurnRateIndicatorFactory : public DialFactory {
 public:
  explicit TurnRateIndicatorFactory(IPanelContext* context)
      : DialFactory(context, "media/turn_preview.png", "TurnCoordinator", 2) {}

  void loadSetupFromIni(IniFile* config, const std::string& section) override;
  bool setup(IniFile* config, const std::string& section) override;
  std::unique_ptr<IPanel> Create() override;

 private:
  bool isNumberShown = false;
};
