#include "dialogs/OkCancelDialog.h"

#include "core/language/LanguageManager.h"
#include "gui/EventChecks.h"
#include "gui/skin/Skin.h"
#include "gui/windows/MessageBox.h"
#include "gui/windows/PlainWindow.h"

using irr::core::recti;
using irr::gui::IGUIElement;

OkCancelDialog::OkCancelDialog(ICommonAppContext* context, const recti& place)
    : context(context),
      gui(context->getIrrlichtDevice()->getGUIEnvironment()),
      window(gui, addPlainWindow(gui, place, true)) {}

void OkCancelDialog::addButtons(const recti& cancelPlace, const recti& okPlace) {
  cancelButton = addButton(cancelPlace, getPhrase(L"CANCEL", {{L"CANCEL", L"Cancel"}}).c_str(), "redNormal");
  okButton = addButton(okPlace, L"Ok", "greenNormal");
}

irr::gui::IGUIButton* OkCancelDialog::addButton(const recti& place, const wchar_t* caption,
                                                const char* style) {
  return gui->addButton(place, window.get(), context->getSkin().getButtonStyle(style), caption);
}

bool OkCancelDialog::run() {
  if (!window->isMyChild(gui->getFocus())) gui->setFocus(window.get());
  return ModalLoop(context).run(*this) == ModalLoop::CLOSED && isAccepted;
}

void OkCancelDialog::processEvent(const irr::SEvent& event) {
  switch (event.EventType) {
    case irr::EET_KEY_INPUT_EVENT:
      if (isBackKey(event)) processClick(cancelButton);
      if (event.KeyInput.Key == irr::KEY_TAB && event.KeyInput.PressedDown) moveFocus(event.KeyInput.Shift);
      break;
    case irr::EET_MOUSE_INPUT_EVENT:
      if (event.MouseInput.Event == irr::EMIE_LMOUSE_PRESSED_DOWN) isFocusShown = false;
      break;
    case irr::EET_GUI_EVENT:
      if (event.GUIEvent.EventType == irr::gui::EGET_BUTTON_CLICKED) processClick(event.GUIEvent.Caller);
      // The OK button gets the focus, so that the next Enter accepts the dialog.
      if (event.GUIEvent.EventType == irr::gui::EGET_EDITBOX_ENTER) gui->setFocus(okButton);
      break;
    default:
      break;
  }
}

void OkCancelDialog::processClick(const IGUIElement* button) {
  const std::wstring complaint = button == okButton ? getComplaint() : L"";
  if (!complaint.empty()) new MessageBox(context->getIrrlichtDevice(), complaint);
  isAccepted = button == okButton && complaint.empty();
  if (isAccepted || button == cancelButton) window->setVisible(false);
}

// In modal windows the engine doesn't move the focus by the tabulator key.
void OkCancelDialog::moveFocus(bool backwards) {
  IGUIElement* focused = gui->getFocus();
  const bool isInside = focused && focused != window.get() && window->isMyChild(focused);
  IGUIElement *first = nullptr, *next = nullptr;
  window->getNextElement(isInside ? focused->getTabOrder() : -1, backwards, false, first, next);
  gui->setFocus(next ? next : first);
  isFocusShown = true;
}

void OkCancelDialog::render() {
  IGUIElement* focused = gui->getFocus();
  if (!isFocusShown || !focused || !window->isMyChild(focused)) return;
  const irr::video::SColor colour = gui->getSkin()->getColor(irr::gui::EGDC_HIGH_LIGHT);
  recti frame = focused->getAbsoluteClippingRect();
  constexpr int thickness = 3;
  for (int i = 0; i < thickness; ++i) {
    gui->getVideoDriver()->draw2DRectangleOutline(frame, colour);
    frame.UpperLeftCorner += irr::core::vector2di(1, 1);
    frame.LowerRightCorner -= irr::core::vector2di(1, 1);
  }
}
