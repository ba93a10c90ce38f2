#pragma once

#include "core/ini/IniFile.h"
#include "infopanels/checklists/CheckListPanel.h"
#include "panels/NoSetupGUIPanelFactory.h"

class CheckListPanelFactory : public NoSetupGUIPanelFactory {
 public:
  explicit CheckListPanelFactory(IPanelContext* context)
      : NoSetupGUIPanelFactory(context, "media/checkPreview.png", "CheckListPanel") {}

  bool setup(IniFile* config, const std::string& section) override {
    config->set(section, "SensorCount", "0");
    return true;
  }
  std::unique_ptr<IPanel> Create() override { return std::make_unique<CheckListPanel>(context); }
};
