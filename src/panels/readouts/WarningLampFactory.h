/*
 * Keeps the chosen warning type and the symbol that previews it; both change together when a setup
 * is loaded.
 */
#pragma once

#include "panels/FormPanelFactory.h"
#include "panels/readouts/LampSymbol.h"

struct WarningType;

class WarningLampFactory : public FormPanelFactory {
 public:
  explicit WarningLampFactory(IPanelContext* context);

  void loadSetupFromIni(IniFile* config, const std::string& section) override;
  std::unique_ptr<IPanel> Create() override;
  void renderPreview(irr::core::recti rectangle) override;

 private:
  const WarningType* type;  // of the table
  LampSymbol symbol;
};
