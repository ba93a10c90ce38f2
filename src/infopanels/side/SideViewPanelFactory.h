#pragma once

#include "infopanels/side/SideViewPanel.h"
#include "panels/NoSetupGUIPanelFactory.h"
#include "planning/IPlanningContext.h"

class SideViewPanelFactory : public NoSetupGUIPanelFactory {
 public:
  explicit SideViewPanelFactory(IPlanningContext* context)
      : NoSetupGUIPanelFactory(context, "media/sidePanel.png", "SideViewPanel"), planning(context) {}

  std::unique_ptr<IPanel> Create() override { return std::make_unique<SideViewPanel>(planning); }

 private:
  IPlanningContext* planning;
};
