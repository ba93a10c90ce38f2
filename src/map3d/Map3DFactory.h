/*
 * Makes 3D view panels from the settings it has loaded last. Panels created before
 * loadSetupFromIni get the defaults, and loading again doesn't change existing ones.
 */
#pragma once

#include "map3d/Map3DSettings.h"
#include "panels/FormPanelFactory.h"

class IPlanningContext;

class Map3DFactory : public FormPanelFactory {
 public:
  explicit Map3DFactory(IPlanningContext& context);

  void loadSetupFromIni(IniFile* config, const std::string& section) override {
    settings = Map3DSettings::read(*config, section);
  }
  std::unique_ptr<IPanel> Create() override;
  void renderPreview(irr::core::recti rectangle) override;

 private:
  IPlanningContext& planning;
  Map3DSettings settings;
};
