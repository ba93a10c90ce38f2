#pragma once

#include "panels/dials/AttitudeIndicator.h"
#include "panels/dials/DialFactory.h"

class AttitudeIndicatorFactory : public DialFactory {
 public:
  explicit AttitudeIndicatorFactory(IPanelContext* context)
      : DialFactory(context, "AttitudeIndicator", "media/attitude_preview.png", 1) {}

 private:
  std::unique_ptr<IPanel> createDial() override { return std::make_unique<AttitudeIndicator>(&context); }
};
