/*
 * Builds a menu window from a named layout, whose size must be known before the window and its
 * elements can be made. Derived classes handle their own buttons first and pass the remaining
 * events to processEvent() here, which knows the "close" button.
 */
#include "menu/FormWindow.h"

#include <cmath>

#include "core/text/Strings.h"
#include "gui/windows/ReadLayout.h"
#include "menu/Menu.h"
#include "planning/IPlanningContext.h"

static irr::core::dimension2di getSize(IPanelContext& context, IniFile& layout) {
  // For a Height of 8.5, a Ratio of 1.5 and buttons of 40 pixels, the height is 340 and the width
  // 510.
  const double height =
      std::ceil(convertStringTo<double>(layout.get("", "Height")) * context.getRecommendedButtonHeight());
  return {int(height * convertStringTo<double>(layout.get("", "Ratio"))), int(height)};
}

// Delegates so that the layout is read once, for both the size and the form.
FormWindow::FormWindow(Menu& menu, const std::wstring& title, const std::string& layoutName)
    : FormWindow(menu, title, readLayout(menu.getContext(), layoutName)) {
  form.applyLabels(stripExtension(layoutName));
}

FormWindow::FormWindow(Menu& menu, const std::wstring& title, IniFile layout)
    : MenuWindow(menu, title, getSize(menu.getContext(), layout)),
      form(gui, &layout, getContent(), getWindow(), false) {}

bool FormWindow::isClicked(const std::string& id, const irr::SEvent::SGUIEvent& event) const {
  return event.EventType == irr::gui::EGET_BUTTON_CLICKED && event.Caller == form.getElement(id);
}

bool FormWindow::processEvent(const irr::SEvent::SGUIEvent& event) {
  if (!isClicked("close", event)) return true;
  menu.closeMenuWindow();
  return false;
}

void showText(irr::gui::IGUIElement* element, const std::wstring& text) {
  if (text != element->getText()) element->setText(text.c_str());
}
