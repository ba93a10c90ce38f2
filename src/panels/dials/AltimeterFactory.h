/*
 * Makes altimeters and shows their preview picture; a new panel's section gets one sensor slot.
 */
#pragma once

#include "panels/dials/Altimeter.h"
#include "panels/dials/DialFactory.h"

class AltimeterFactory : public DialFactory {
 public:
  explicit AltimeterFactory(IPanelContext* context)
      : DialFactory(context, "media/alt_preview.png", "Altimeter", 1) {}

  std::unique_ptr<IPanel> Create() override { return std::make_unique<Altimeter>(context); }
};
