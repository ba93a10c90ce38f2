/*
 * Offers the battery panel to the program: sets it up, creates it and draws its preview.
 */
#pragma once

#include <memory>

#include "panels/IPanelFactory.h"
#include "panels/readouts/BatterySymbol.h"

class IPanelContext;

class BatteryPanelFactory : public IPanelFactory {
 public:
  explicit BatteryPanelFactory(IPanelContext* context);

  /* A battery panel keeps no choices of the pilot, so there is nothing to read back. */
  void loadSetupFromIni(IniFile*, const std::string&) override {}
  bool setup(IniFile* config, const std::string& section) override;
  std::unique_ptr<IPanel> Create() override;
  std::string getName() const override { return "BatteryPanel"; }
  void renderPreview(irr::core::recti rectangle) override;

 private:
  IPanelContext* const context;
  const BatterySymbol symbol;
};
