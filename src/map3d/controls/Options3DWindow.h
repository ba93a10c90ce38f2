#pragma once

#include "core/ini/IniFile.h"
#include "gui/ModalLoop.h"
#include "gui/OwnedElement.h"
#include "gui/windows/LayoutForm.h"

struct Map3DOptions;

// The window in which the pilot chooses a 3D view's layers. The panels go on drawing behind it.
class Options3DWindow : private IModalForm {
 public:
  enum Answer { CANCELLED, FOR_THIS_VIEW, FOR_ALL_VIEWS };

  explicit Options3DWindow(ICommonAppContext& context);
  // Waits for the pilot's answer. Unless he cancels, `options` is changed to his choice.
  Answer run(Map3DOptions& options);

 private:
  irr::gui::IGUIElement* getWindow() override { return window.get(); }
  bool isVisible() const override { return window->isVisible(); }
  void processEvent(const irr::SEvent& event) override;
  irr::gui::IGUICheckBox* getCheckBox(const char* id) const;

  ICommonAppContext& context;
  IniFile layout;
  OwnedElement<irr::gui::IGUIWindow> window;
  LayoutForm elements;
  Answer answer = CANCELLED;
};
