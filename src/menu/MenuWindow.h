#pragma once

#include <string>

#include "gui/OwnedElement.h"

class Menu;

// A window that the menu has opened in the lower right corner of the panels, with a title over its content.
// The panels go on beside it, what the pilot sets counts at once, and a tap beside it closes it.
//
// On the standard page of dials it leaves airspeed and attitude free when its content is at most 5.9 buttons
// high, or at most 6 button heights wide.
class MenuWindow {
 public:
  virtual ~MenuWindow() = default;

  irr::core::recti getPlace() const { return window->getAbsolutePosition(); }
  // Once a frame, before and after the GUI is drawn.
  virtual void update() {}
  virtual void renderPreview() {}
  virtual void OnProcedureChanged() {}
  // False when it was the window's.
  virtual bool processEvent(const irr::SEvent::SGUIEvent& event) = 0;

 protected:
  MenuWindow(Menu& menu, const std::wstring& title, const irr::core::dimension2di& contentSize);

  static int getGreatestContentHeight(const Menu& menu);
  irr::gui::IGUIWindow* getWindow() const { return window.get(); }
  // Its place in the window.
  const irr::core::recti& getContent() const { return content; }

  Menu& menu;
  irr::gui::IGUIEnvironment* const gui;

 private:
  irr::core::recti content;
  OwnedElement<irr::gui::IGUIWindow> window;
};
