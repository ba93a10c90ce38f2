/*
 * Declares the factory for moving maps, which keeps the settings between loading them and creating
 * a map.
 */
#pragma once

#include "map2d/MapSettings.h"
#include "panels/IPanelFactory.h"

class IPlanningContext;

class Map2DFactory : public IPanelFactory {
 public:
  explicit Map2DFactory(IPlanningContext& context) : context(context) {}

  void loadSetupFromIni(IniFile* config, const std::string& section) override;
  bool setup(IniFile* config, const std::string& section) override;
  std::unique_ptr<IPanel> Create() override;
  std::string getName() const override;
  void renderPreview(irr::core::recti rectangle) override;

 private:
  /* A reference that is handed on to the maps, so the context must outlive the factory. */
  IPlanningContext& context;
  MapSettings settings;
};
