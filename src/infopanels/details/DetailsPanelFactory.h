/*
 * Creates details panels without a window, which therefore begin by following the destination, and
 * gives the base class their preview picture and name.
 */
#pragma once

#include "infopanels/details/DetailsPanel.h"
#include "panels/PicturePanelFactory.h"
#include "planning/IPlanningContext.h"

class DetailsPanelFactory : public PicturePanelFactory {
 public:
  explicit DetailsPanelFactory(IPlanningContext* context)
      : PicturePanelFactory(context, "media/detailsPreview.png", "Details"), planning(context) {}

  std::unique_ptr<IPanel> Create() override { return std::make_unique<DetailsPanel>(planning); }

 private:
  IPlanningContext* planning;
};
