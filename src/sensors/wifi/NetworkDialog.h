/*
 * Declares a modal window that WifiControl::setup creates, runs once and drops. The form interface
 * is inherited privately, so the code that uses the dialog sees just the constructor and run,
 * which hands back the answer.
 */
#pragma once

#include "gui/ModalLoop.h"
#include "gui/OwnedElement.h"
#include "sensors/wifi/WifiControl.h"

// The question whether to open a hotspot or to join one, and behind it the form for a hotspot's name and key.
class NetworkDialog : private IModalForm {
 public:
  NetworkDialog(ICommonAppContext& context, WifiControl& wifi);
  WifiControl::Choice run();

 private:
  irr::gui::IGUIElement* getWindow() override { return window.get(); }
  bool isVisible() const override { return window->isVisible(); }
  void processEvent(const irr::SEvent& event) override;

  void addQuestion();
  void addForm();
  irr::gui::IGUIElement* addPage(const wchar_t* text, int textRows);
  irr::gui::IGUIEditBox* addField(const wchar_t* label, const std::string& value, int row);
  irr::core::recti getPlace(int row, int rows = 1, double left = 0, double right = 1) const;
  void showForm(bool isShown);
  void createHotspot();
  void close(WifiControl::Choice answer);

  // The context and the Wi-Fi control are held by reference, so both must outlive the dialog.
  ICommonAppContext& context;
  WifiControl& wifi;
  irr::gui::IGUIEnvironment* gui;
  OwnedElement<irr::gui::IGUIWindow> window;
  irr::gui::IGUIElement *question, *form;
  irr::gui::IGUIButton *openButton, *joinButton, *cancelButton, *backButton, *createButton;
  irr::gui::IGUIEditBox *nameBox, *keyBox;
  // Until another answer is stored, the dialog counts as cancelled.
  WifiControl::Choice choice = WifiControl::CANCELLED;
};
