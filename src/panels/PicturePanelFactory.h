#pragma once

#include <string>

#include "panels/IPanelFactory.h"

class IPanelContext;

// The base of panel kinds without settings. Its preview is a picture.
class PicturePanelFactory : public IPanelFactory {
 public:
  PicturePanelFactory(IPanelContext* context, const std::string& previewPath, std::string name);

  void loadSetupFromIni(IniFile*, const std::string&) override {}
  bool setup(IniFile*, const std::string&) override { return true; }
  std::string getName() const override { return name; }
  void renderPreview(irr::core::recti rectangle) override;

 protected:
  IPanelContext* const context;

 private:
  std::string name;
  irr::video::ITexture* preview;  // the driver's
};
