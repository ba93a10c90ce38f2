#pragma once

#include <vector>

#include "gui/windows/ExtendedGUIElement.h"

// A check box that shows one group of elements and enables another while it is checked. Checking a box
// unchecks its counterparts.
class ExtendedCheckBox : public ExtendedGUIElement {
 public:
  struct Behaviour {
    int shownDomain, enabledDomain;
    std::vector<std::string> counterparts;
  };

  ExtendedCheckBox(irr::gui::IGUICheckBox* checkBox, int visibilityDomain, std::string defaultValue,
                   Behaviour behaviour);

  void setDefaults() override;
  void OnEvent(const irr::SEvent::SGUIEvent& event) override;
  void OnFinish(const LayoutElements& all) override;

 private:
  void findCounterparts(const LayoutElements& all);
  void uncheck();
  void updateDependents(bool checked);

  irr::gui::IGUICheckBox* checkBox;
  Behaviour behaviour;
  std::vector<ExtendedCheckBox*> counterparts;
  std::vector<irr::gui::IGUIElement*> shown, enabled;
};
