/*
 * Makes side view panels, handing each new one the planning context, and gives its base class the
 * picture and the name for them.
 */
#pragma once

#include "infopanels/side/SideViewPanel.h"
#include "panels/PicturePanelFactory.h"
#include "planning/IPlanningContext.h"

class SideViewPanelFactory : public PicturePanelFactory {
 public:
  explicit SideViewPanelFactory(IPlanningContext* context)
      : PicturePanelFactory(context, "media/sidePanel.png", "SideViewPanel"), planning(context) {}

  std::unique_ptr<IPanel> Create() override { return std::make_unique<SideViewPanel>(planning); }

 private:
  /* Kept here with its own type, since the panel's constructor needs an IPlanningContext. */
  IPlanningContext* planning;
};
