/*
 * Makes the check list panel, and gives the base class its preview picture and name.
 */
#pragma once

#include "core/ini/IniFile.h"
#include "infopanels/checklists/CheckListPanel.h"
#include "panels/PicturePanelFactory.h"

class CheckListPanelFactory : public PicturePanelFactory {
 public:
  /* The name is the same that CheckListPanel::getName returns. */
  explicit CheckListPanelFactory(IPanelContext* context)
      : PicturePanelFactory(context, "media/checkPreview.png", "CheckListPanel") {}

  bool setup(IniFile* config, const std::string& section) override {
    /* There is nothing to ask the pilot here. */
    config->set(section, "SensorCount", "0");
    return true;
  }
  std::unique_ptr<IPanel> Create() override { return std::make_unique<CheckListPanel>(context); }
};
