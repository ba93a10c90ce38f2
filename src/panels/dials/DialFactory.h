#pragma once

#include "panels/PicturePanelFactory.h"

// One kind of dial.
class DialFactory : public PicturePanelFactory {
 public:
  // The panels' sections of the configuration store `sensorSlots` choices of a sensor. All are "default":
  // dials read nothing else.
  DialFactory(IPanelContext* context, const std::string& previewPath, std::string name, int sensorSlots);

  bool setup(IniFile* config, const std::string& section) override;
  void renderPreview(irr::core::recti rectangle) override;

 private:
  const int sensorSlots;
};
