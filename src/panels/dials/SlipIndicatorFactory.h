/*
 * Makes slip indicators from a style that is kept between loading the settings and Create.
 */
#pragma once

#include "panels/dials/DialFactory.h"
#include "panels/dials/SlipIndicator.h"

class SlipIndicatorFactory : public DialFactory {
 public:
  explicit SlipIndicatorFactory(IPanelContext* context)
      : DialFactory(context, "media/slip_preview.png", "Slip/Skid Indicator", 0) {}

  void loadSetupFromIni(IniFile* config, const std::string& section) override;
  bool setup(IniFile* config, const std::string& section) override;
  std::unique_ptr<IPanel> Create() override { return std::make_unique<SlipIndicator>(context, style); }
  void renderPreview(irr::core::recti rectangle) override;

 private:
  /* A new indicator copies this, so loading other settings later leaves existing indicators as
     they are. */
  SlipIndicator::Style style;
};
