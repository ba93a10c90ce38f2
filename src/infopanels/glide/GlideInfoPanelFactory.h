/*
 * Keeps the colour from the setup between loading and the creation or preview of a panel.
 */
#pragma once

#include "panels/FormPanelFactory.h"

class GlideInfoPanelFactory : public FormPanelFactory {
 public:
  explicit GlideInfoPanelFactory(IPanelContext* context);

  void loadSetupFromIni(IniFile* config, const std::string& section) override;
  std::unique_ptr<IPanel> Create() override;
  void renderPreview(irr::core::recti rectangle) override;

 private:
  irr::video::SColor colour;
};
