/*
 * Shows a notice or a question in a window and turns the pilot's reaction into a single GUI event.
 * The constructor has a MessageLayout work out the places, then hangs a window with text and
 * buttons below the box. Clicks and the back key arrive in OnEvent and go through handleAnswer to
 * OnPositive, OnNegative or dismiss; with a button, the way ends in answer, which tells the parent
 * and closes the box. These steps share isOpen: once it is false, events, answers and new texts
 * are ignored.
 */
#include "gui/windows/MessageBox.h"

#include "gui/BringToFront.h"
#include "gui/EarlyTaps.h"
#include "gui/ElementInUse.h"
#include "gui/EventChecks.h"
#include "gui/TellParent.h"
#include "gui/windows/MessageLayout.h"
#include "gui/windows/PlainWindow.h"

using irr::core::recti;

// A modal box must cover the whole screen, since its modal layer is only as large as the box.
static recti coveredArea(irr::video::IVideoDriver* driver, bool modal) {
  return modal ? recti({0, 0}, driver->getScreenSize()) : recti();
}

static MessageLayout::Content toContent(const std::wstring& text, const wchar_t* positiveCaption,
                                        const wchar_t* negativeCaption) {
  const int buttonCount = !positiveCaption ? 0 : !negativeCaption ? 1 : 2;
  // Captions are only turned into strings where the count says that they aren't null. A negative
  // caption alone counts as no button: null and "No" give 0, "Ok" and null give 1, "Yes" and "No"
  // give 2.
  return {text, buttonCount > 0 ? positiveCaption : L"", buttonCount > 1 ? negativeCaption : L"",
          buttonCount};
}

MessageBox::MessageBox(irr::IrrlichtDevice* device, const std::wstring& text, irr::f32 widthFraction,
                       irr::f32 heightFraction, const wchar_t* positiveCaption,
                       const wchar_t* negativeCaption, irr::s32 positiveId, irr::s32 negativeId, bool modal,
                       irr::gui::EGUI_ALIGNMENT horizontal, irr::gui::EGUI_ALIGNMENT vertical)
    : IGUIElement(irr::gui::EGUIET_MESSAGE_BOX, device->getGUIEnvironment(),
                  device->getGUIEnvironment()->getRootGUIElement(), -1,
                  coveredArea(device->getVideoDriver(), modal)),
      driver(device->getVideoDriver()),
      screenSize(driver->getScreenSize()),
      content(toContent(text, positiveCaption, negativeCaption)),
      limit(int(0.5 + screenSize.Width * widthFraction), int(0.5 + screenSize.Height * heightFraction)) {
  drop();  // from now on only the tree of elements holds a reference

  // The layout holds the wrapped texts, while the member content keeps them as given, so that
  // setMessage can wrap from unbroken lines.
  const MessageLayout layout(content, irr::core::dimension2di(screenSize), limit, Environment->getSkin());
  window = addPlainWindow(Environment, layout.window, modal, this);
  // A box that isn't modal has an empty area, and its window would be clipped to nothing.
  window->setNotClipped(true);
  window->setDraggable(true);  // the box may hide what it asks about
  message = Environment->addStaticText(layout.content.text.c_str(), layout.message, false, false, window, -1,
                                       false);
  message->setTextAlignment(horizontal, vertical);
  if (layout.content.buttonCount > 1)
    negativeButton = addButton(layout.negativeButton, layout.content.negativeCaption, negativeId);
  if (layout.content.buttonCount > 0)
    positiveButton = addButton(layout.positiveButton, layout.content.positiveCaption, positiveId);

  // The window gets the focus first: a modal window below it only gives the focus to another window.
  Environment->setFocus(window);
  if (positiveButton) Environment->setFocus(positiveButton);
  bringToFrontRecursive(window);
}

irr::gui::IGUIButton* MessageBox::addButton(const recti& place, const std::wstring& caption, irr::s32 id) {
  return Environment->addButton(place, window, id, caption.c_str());
}

void MessageBox::setMessage(const std::wstring& text) {
  if (!isOpen || text == content.text) return;
  content.text = text;
  const MessageLayout layout(content, irr::core::dimension2di(screenSize), limit, Environment->getSkin());
  // Only the size comes from the new layout, so the window stays where the pilot has dragged it:
  // at (100, 80) with a new size of 300 x 200 it reaches to (400, 280).
  window->setRelativePosition(recti(window->getRelativePosition().UpperLeftCorner, layout.window.getSize()));
  message->setText(layout.content.text.c_str());
  message->setRelativePosition(layout.message);
  if (positiveButton) positiveButton->setRelativePosition(layout.positiveButton);
  if (negativeButton) negativeButton->setRelativePosition(layout.negativeButton);
}

bool MessageBox::OnEvent(const irr::SEvent& event) {
  // An answer takes the box out of the tree while this method still runs, so this must come before
  // everything else.
  const ElementInUse inUse(Environment, this);
  if (!isOpen) return false;
  // Irrlicht's base method hands the event up to the parent first. If it is taken there, the box
  // gives no answer to it.
  const bool isTaken = IGUIElement::OnEvent(event);
  if (!isTaken && handleAnswer(event)) return true;
  // The screen size is only compared when an event comes in. An outdated question is answered like
  // one that the pilot has dismissed.
  if (isOutdated()) dismiss();
  return isTaken;
}

bool MessageBox::handleAnswer(const irr::SEvent& event) {
  const bool isBack = isBackKey(event);
  const bool isPositive = isClickOn(positiveButton, event), isNegative = isClickOn(negativeButton, event);
  if (isBack) dismiss();
  if (isPositive) OnPositive();
  if (isNegative) OnNegative();
  return isBack || isPositive || isNegative;
}

void MessageBox::dismiss() {
  if (negativeButton)
    OnNegative();
  else if (positiveButton)
    OnPositive();
  else
    close();
}

void MessageBox::OnPositive() { answer(irr::gui::EGET_MESSAGEBOX_YES, positiveButton); }

void MessageBox::OnNegative() { answer(irr::gui::EGET_MESSAGEBOX_NO, negativeButton); }

void MessageBox::answer(irr::gui::EGUI_EVENT_TYPE type, irr::gui::IGUIButton* button) {
  if (!isOpen) return;
  isOpen = false;  // set first, so that only one answer is sent, whatever the receiver does
  const ElementInUse inUse(Environment, this);
  // This must come before close(), which takes the box away from its parent.
  tellParent(this, type, button);
  close();
}

void MessageBox::close() {
  isOpen = false;
  setVisible(false);
  // From here on the tree no longer holds the box, yet Environment is still read below.
  remove();
  EarlyTaps::tell(Environment);
}

bool MessageBox::isOutdated() const { return closesOnScreenResize && driver->getScreenSize() != screenSize; }

// Runs whenever the GUI is drawn, so a window that was dragged over the edge, or has grown through
// setMessage, comes back without further calls.
void MessageBox::OnPostRender(irr::u32 time) {
  IGUIElement::OnPostRender(time);
  keepOnScreen(Environment, window);
}
