#pragma once

#include <functional>
#include <map>
#include <memory>

#include "gui/ModalLoop.h"
#include "gui/OwnedElement.h"
#include "gui/windows/LayoutForm.h"

// A dialog over the whole screen, built from a layout in media/GUI. On an upright screen the layout whose
// name ends in "_portrait" is taken, where there is one.
class LayoutDialog : protected IModalForm {
 public:
  // Waits for the pilot. ALLOW_RESIZE is only for callers that aren't rebuilt when the screen's size changes.
  ModalLoop::End run(ModalLoop::ResizeLock resizeLock = ModalLoop::HOLD_RESIZE_LOCK);

 protected:
  enum Fit { FILLING_THE_SCREEN, IN_ITS_SHAPE };

  LayoutDialog(ICommonAppContext& context, const std::string& layoutName, Fit fit);

  template <class Element = irr::gui::IGUIElement>
  Element* get(const std::string& id) const {
    return static_cast<Element*>(form->getElement(id));
  }
  LayoutForm& getForm() const { return *form; }
  // Sets the element's text. A text that it has already isn't set, since that would lay it out anew.
  void showText(const std::string& id, const std::wstring& text) {
    if (text != get(id)->getText()) get(id)->setText(text.c_str());
  }
  // Gives the button one of the skin's styles, and its action.
  void onClick(const std::string& id, const char* style, std::function<void()> action);
  void onClick(const std::string& id, std::function<void()> action) {
    onClick(id, "stdNormal", std::move(action));
  }
  // The device's back key does what this button does.
  void setBackButton(const std::string& id) { backButton = get(id); }
  void close() { window->setVisible(false); }

  irr::gui::IGUIElement* getWindow() override { return window.get(); }
  bool isVisible() const override { return window->isVisible(); }
  bool coversPanels() const override { return true; }
  void processEvent(const irr::SEvent& event) override;

  irr::gui::IGUIEnvironment* const gui;

 private:
  ICommonAppContext& context;
  OwnedElement<irr::gui::IGUIWindow> window;
  std::unique_ptr<LayoutForm> form;
  std::map<const irr::gui::IGUIElement*, std::function<void()>> actions;
  const irr::gui::IGUIElement* backButton = nullptr;
};
