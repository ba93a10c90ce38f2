/*
 * Makes G-meters and shows their preview picture; a new panel's section gets no sensor slots.
 */
#pragma once

#include "panels/dials/DialFactory.h"
#include "panels/dials/GMeter.h"

class GMeterFactory : public DialFactory {
 public:
  explicit GMeterFactory(IPanelContext* context)
      : DialFactory(context, "media/acc_preview.png", "G-Meter", 0) {}

  std::unique_ptr<IPanel> Create() override { return std::make_unique<GMeter>(context); }
};
