#pragma once

#include "panels/readouts/BatterySymbol.h"
#include "panels/readouts/SymbolPanel.h"

// The battery of the computer that the program runs on.
class BatteryPanel : public SymbolPanel {
 public:
  explicit BatteryPanel(IPanelContext* context);
  std::string getName() const override { return "BatteryPanel"; }

 private:
  void drawSymbol(const irr::core::recti& place) override;
  std::wstring describe() const override;

  BatterySymbol symbol;
};
