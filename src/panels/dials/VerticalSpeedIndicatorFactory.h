/*
 * Makes vertical speed dials without settings of their own; a dial takes its unit from the context
 * when it is created.
 */
#pragma once

#include "panels/dials/DialFactory.h"
#include "panels/dials/VerticalSpeedIndicator.h"

class VerticalSpeedIndicatorFactory : public DialFactory {
 public:
  explicit VerticalSpeedIndicatorFactory(IPanelContext* context)
      : DialFactory(context, "media/vsi_preview.png", "VerticalSpeedIndicator", 1) {}

  std::unique_ptr<IPanel> Create() override { return std::make_unique<VerticalSpeedIndicator>(context); }
};
