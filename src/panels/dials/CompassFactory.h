/*
 * Makes compasses and shows their preview picture; a new panel's section gets one sensor slot.
 */
#pragma once

#include "panels/dials/Compass.h"
#include "panels/dials/DialFactory.h"

class CompassFactory : public DialFactory {
 public:
  explicit CompassFactory(IPanelContext* context)
      : DialFactory(context, "media/comp_preview.png", "Compass", 1) {}

  std::unique_ptr<IPanel> Create() override { return std::make_unique<Compass>(context); }
};
