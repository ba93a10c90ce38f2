/*
 * Carries the settings of the glide computer from the stored setup to new panels; until a setup is
 * loaded, the defaults of GliderPanel::Settings apply.
 */
#pragma once

#include "infopanels/glide/GliderPanel.h"
#include "panels/FormPanelFactory.h"

class GliderPanelFactory : public FormPanelFactory {
 public:
  explicit GliderPanelFactory(IPanelContext* context);

  void loadSetupFromIni(IniFile* config, const std::string& section) override;
  std::unique_ptr<IPanel> Create() override { return std::make_unique<GliderPanel>(context, settings); }
  void renderPreview(irr::core::recti rectangle) override;

 private:
  GliderPanel::Settings settings;
};
