#pragma once

#include <optional>

#include "gui/OwnedElement.h"
#include "gui/windows/LayoutForm.h"
#include "map2d/MapSettings.h"

class ICommonAppContext;

// The window in which the pilot chooses what a map shows. It is on the screen as long as this object lives.
class OptionsWindow {
 public:
  enum Answer { CANCEL, HELP, OK, APPLY_TO_ALL };

  OptionsWindow(ICommonAppContext& context, const MapSettings& settings);

  // No value while the pilot is still choosing.
  std::optional<Answer> processEvent(const irr::SEvent& event);
  MapSettings getSettings() const;

 private:
  OptionsWindow(ICommonAppContext& context, const MapSettings& settings, IniFile layout);
  void show(const MapSettings& settings);
  void showDependentElements();
  void setTextSize(int percent);
  irr::gui::IGUICheckBox* getCheckBox(const char* name) const;
  irr::gui::IGUIComboBox* getBackgrounds() const;
  int getNumber(const char* name) const;

  OwnedElement<irr::gui::IGUIWindow> window;
  LayoutForm form;
};
