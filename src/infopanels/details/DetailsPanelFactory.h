#pragma once

#include "infopanels/details/DetailsPanel.h"
#include "panels/NoSetupGUIPanelFactory.h"
#include "planning/IPlanningContext.h"

class DetailsPanelFactory : public NoSetupGUIPanelFactory {
 public:
  explicit DetailsPanelFactory(IPlanningContext* context)
      : NoSetupGUIPanelFactory(context, "media/detailsPreview.png", "Details"), planning(context) {}

  std::unique_ptr<IPanel> Create() override { return std::make_unique<DetailsPanel>(planning); }

 private:
  IPlanningContext* planning;
};
