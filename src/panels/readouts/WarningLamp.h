#pragma once

#include "panels/readouts/LampSymbol.h"
#include "panels/readouts/SymbolPanel.h"

// A lamp that shows the state of what it watches in green, yellow or red. It is white while there is nothing
// to watch.
class WarningLamp : public SymbolPanel {
 public:
  WarningLamp(IPanelContext* context, const WarningType& type);
  std::string getName() const override { return "WarningLamp"; }

 private:
  void drawSymbol(const irr::core::recti& place) override;
  std::wstring describe() const override;

  const WarningType& type;
  LampSymbol symbol;
};
