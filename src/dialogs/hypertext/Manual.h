#pragma once

#include "dialogs/hypertext/HypertextElement.h"
#include "gui/ModalLoop.h"
#include "gui/OwnedElement.h"

// The help manual, over the whole screen. Forms open it with ICommonAppContext::showManual.
class Manual : private IModalForm {
 public:
  explicit Manual(ICommonAppContext* context);

  // Opens that page, and waits until the pilot goes back.
  void show(const std::string& page);

 private:
  irr::gui::IGUIElement* getWindow() override { return window.get(); }
  bool isVisible() const override { return window->isVisible(); }
  void processEvent(const irr::SEvent& event) override;

  ICommonAppContext* context;
  OwnedElement<irr::gui::IGUIWindow> window;
  engine::Ref<HypertextElement> viewer;
  irr::gui::IGUIButton* backButton;
};
