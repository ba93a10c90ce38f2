#pragma once

#include "panels/NoSetupGUIPanelFactory.h"

// One kind of dial.
class DialFactory : public NoSetupGUIPanelFactory {
 public:
  // Sections of this kind get so many sensor slots. They stay on "default", which is what dials read.
  DialFactory(IPanelContext* context, const std::string& previewPath, std::string name, int sensorSlots);

  bool setup(IniFile* config, const std::string& section) override;
  void renderPreview(irr::core::recti rectangle) override;

 private:
  const int sensorSlots;
};
