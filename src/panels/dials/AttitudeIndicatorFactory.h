/*
 * Makes attitude indicators and shows their preview picture; a new panel's section gets one sensor
 * slot.
 */
#pragma once

#include "panels/dials/AttitudeIndicator.h"
#include "panels/dials/DialFactory.h"

class AttitudeIndicatorFactory : public DialFactory {
 public:
  explicit AttitudeIndicatorFactory(IPanelContext* context)
      : DialFactory(context, "media/attitude_preview.png", "AttitudeIndicator", 1) {}

  std::unique_ptr<IPanel> Create() override { return std::make_unique<AttitudeIndicator>(context); }
};
