#pragma once

#include "gui/ICommonAppContext.h"
#include "gui/ModalLoop.h"
#include "gui/OwnedElement.h"

// A dialog in a window of its own, which the pilot accepts or cancels.
class OkCancelDialog : protected IModalForm {
 public:
  // Waits for the pilot. True when he has accepted; false when he has cancelled, the screen has turned or the
  // program closes.
  bool run();

 protected:
  OkCancelDialog(ICommonAppContext* context, const irr::core::recti& place);
  void addButtons(const irr::core::recti& cancelPlace, const irr::core::recti& okPlace);

  irr::gui::IGUIElement* getWindow() override { return window.get(); }
  bool isVisible() const override { return window->isVisible(); }
  void processEvent(const irr::SEvent& event) override;
  // Why the dialog can't be accepted with its present values; empty when it can. The pilot is shown the
  // complaint, and the dialog stays open.
  virtual std::wstring getComplaint() const { return {}; }
  // Draws a frame round the element with the focus while the pilot uses the tabulator key.
  void render() override;

  ICommonAppContext* const context;
  irr::gui::IGUIEnvironment* const gui;

 private:
  void processClick(const irr::gui::IGUIElement* button);
  void moveFocus(bool backwards);
  irr::gui::IGUIButton* addButton(const irr::core::recti& place, const wchar_t* caption, const char* style);

  OwnedElement<irr::gui::IGUIWindow> window;
  irr::gui::IGUIButton *cancelButton = nullptr, *okButton = nullptr;
  bool isAccepted = false, isFocusShown = false;
};
