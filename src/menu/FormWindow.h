#pragma once

#include "core/ini/IniFile.h"
#include "gui/windows/LayoutForm.h"
#include "menu/MenuWindow.h"

// A menu window whose content is a layout from media/GUI. The layout's key "Height" is the content's height
// in buttons. The layout's button "close" closes the window.
class FormWindow : public MenuWindow {
 public:
  bool processEvent(const irr::SEvent::SGUIEvent& event) override;

 protected:
  FormWindow(Menu& menu, const std::wstring& title, const std::string& layoutName);

  const LayoutForm& getForm() const { return form; }
  template <class Element>
  Element* get(const std::string& id) const {
    return static_cast<Element*>(form.getElement(id));
  }
  bool isClicked(const std::string& id, const irr::SEvent::SGUIEvent& event) const;

 private:
  FormWindow(Menu& menu, const std::wstring& title, IniFile layout);

  LayoutForm form;
};

// Sets the element's text if it has changed, since the engine lays out each new text.
void showText(irr::gui::IGUIElement* element, const std::wstring& text);
