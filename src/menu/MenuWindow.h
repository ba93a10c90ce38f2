#pragma once

#include <string>

#include "gui/OwnedElement.h"

class Menu;

// A window of the menu. It stands in the lower right corner of the panels, with a title above its content.
// The panels beside it stay in use, each setting takes effect at once, and a tap beside it closes it.
//
// On the standard page of dials it leaves airspeed and attitude free when its content is at most 5.9 buttons
// high, or at most 6 button heights wide.
class MenuWindow {
 public:
  virtual ~MenuWindow() = default;

  irr::core::recti getPlace() const { return window->getAbsolutePosition(); }
  // These two are called once a frame: update before the GUI is drawn, renderPreview after that.
  virtual void update() {}
  virtual void renderPreview() {}
  virtual void OnProcedureChanged() {}
  // False when the event was for this window.
  virtual bool processEvent(const irr::SEvent::SGUIEvent& event) = 0;

 protected:
  MenuWindow(Menu& menu, const std::wstring& title, const irr::core::dimension2di& contentSize);

  static int getGreatestContentHeight(const Menu& menu);
  irr::gui::IGUIWindow* getWindow() const { return window.get(); }
  // The content's place in the window.
  const irr::core::recti& getContent() const { return content; }

  Menu& menu;
  irr::gui::IGUIEnvironment* const gui;

 private:
  irr::core::recti content;
  OwnedElement<irr::gui::IGUIWindow> window;
};
