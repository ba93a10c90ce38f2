#pragma once

#include <string>

#include "core/ini/IniFile.h"
#include "gui/ModalLoop.h"
#include "gui/OwnedElement.h"
#include "gui/windows/GUI.h"

// The base of dialogs that fill the screen, as it is when they open, with the elements of a layout file.
class LayoutWindow : public IModalForm {
 public:
  irr::gui::IGUIElement* getWindow() final { return window.get(); }
  bool isVisible() const final { return window->isVisible(); }
  bool coversPanels() const final { return true; }

 protected:
  LayoutWindow(ICommonAppContext& context, const std::string& layoutName);

  // The layout must have such an element.
  template <class Element = irr::gui::IGUIElement>
  Element* get(const std::string& name) const {
    return static_cast<Element*>(form.getElement(name));
  }
  irr::core::recti getSpecialRectangle(const std::string& name) const {
    return form.getSpecialRectangle(name);
  }
  void setStyle(const std::string& button, const std::string& style);
  void close() { window->setVisible(false); }

 private:
  ICommonAppContext& application;
  irr::gui::IGUIEnvironment* const gui;
  IniFile layout;
  OwnedElement<irr::gui::IGUIWindow> window;
  GUI form;
};
