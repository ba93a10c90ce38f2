#pragma once

#include "panels/IPanelFactory.h"

class IPanelContext;

// One kind of dial.
class DialFactory : public IPanelFactory {
 public:
  // Sections of this kind get so many sensor slots. They stay on "default", which is what dials read.
  DialFactory(IPanelContext* context, std::string name, const std::string& preview, int sensorSlots);

  void loadSetupFromIni(IniFile*, const std::string& /*section*/) override {}
  bool setup(IniFile* config, const std::string& section) override;
  std::unique_ptr<IPanel> Create() final;
  std::string getName() const final { return name; }
  // In the picture's own shape, centred.
  void renderPreview(irr::core::recti rectangle) final;

 protected:
  virtual std::unique_ptr<IPanel> createDial() = 0;

  IPanelContext& context;

 private:
  const std::string name;
  irr::video::ITexture* const preview;
  const int sensorSlots;
};
