/*
 * Puts a page and a closing button into a window that is centred on the screen. The constructor
 * creates the parts without places and layOut then sets them all, again whenever OnPostRender sees
 * another screen size. Button clicks and the back key arrive in OnEvent.
 */
#include "dialogs/markup/AMLBox.h"

#include "gui/BringToFront.h"
#include "gui/ElementInUse.h"
#include "gui/EventChecks.h"
#include "gui/ICommonAppContext.h"
#include "gui/windows/PlainWindow.h"

using irr::core::dimension2di;
using irr::core::recti;

AMLBox::AMLBox(ICommonAppContext* context, const AMLGUIElement::Ids& ids,
               const AMLGUIElement::NavButtons* navButtons, const std::string& language,
               irr::f32 widthFraction, irr::f32 heightFraction, const wchar_t* closeText,
               irr::s32 closeButtonId, bool modal)
    : IGUIElement(irr::gui::EGUIET_ELEMENT, context->getIrrlichtDevice()->getGUIEnvironment(),
                  context->getIrrlichtDevice()->getGUIEnvironment()->getRootGUIElement(), -1, {}),
      context(context),
      share(widthFraction, heightFraction),
      modal(modal) {
  drop();  // from now on only the tree of elements holds a reference

  window = addPlainWindow(Environment, {}, modal, this);
  // A box that isn't modal has an empty rectangle, which would clip the whole window away.
  window->setNotClipped(true);
  window->setDraggable(widthFraction < 1 || heightFraction < 1);
  closeButton = Environment->addButton({}, window, closeButtonId, closeText);
  const auto element =
      engine::adopt(new AMLGUIElement(context, 1, 1, false, ids, ".", language, navButtons, window));
  page = element.get();
  // Only now do window, button and page exist, all of which layOut moves.
  layOut();

  // The window gets the focus first: a modal window below it only gives the focus to another window.
  Environment->setFocus(window);
  Environment->setFocus(closeButton);
  bringToFrontRecursive(window);
}

void AMLBox::layOut() {
  constexpr int margin = 10;
  const ScreenParameters& screen = context->getScreen();
  screenSize.set(screen.screenWidth, screen.screenHeight);
  // A modal box must cover the whole screen, since its modal layer is only as large as the box.
  setRelativePosition(modal ? recti({0, 0}, screenSize) : recti());

  const int width = int(screenSize.Width * share.Width), height = int(screenSize.Height * share.Height);
  const irr::core::position2di centre(screenSize.Width / 2, screenSize.Height / 2);
  window->setRelativePosition(
      recti(centre.X - width / 2, centre.Y - height / 2, centre.X + width / 2, centre.Y + height / 2));
  const int buttonTop = height - margin - context->getRecommendedButtonHeight();
  // The button takes the middle half of the width. In a window of 500 by 400 with a button height
  // of 50 it lies from 125 to 375 and from 340 to 390, and the page ends at 330.
  closeButton->setRelativePosition(recti(width / 4, buttonTop, 3 * width / 4, height - margin));
  page->setRelativePosition(recti(margin, margin, width - margin, buttonTop - margin));
}

bool AMLBox::OnEvent(const irr::SEvent& event) {
  const ElementInUse inUse(Environment, this);
  // The base class passes the event on to the parent, and the box acts only if nobody there took
  // it.
  if (IGUIElement::OnEvent(event)) return true;
  const bool isBack = isBackKey(event), isClosed = isClickOn(closeButton, event);
  // The back key counts as handled even when there is no earlier page.
  if (isBack) page->goBack();
  // The tree gives up the box here, and the constructor has dropped its own reference; the return
  // reads only locals.
  if (isClosed) remove();
  return isBack || isClosed;
}

void AMLBox::OnPostRender(irr::u32 time) {
  IGUIElement::OnPostRender(time);
  const ScreenParameters& screen = context->getScreen();
  // A new layout comes before keepOnScreen, so that the latter sees the window's new place.
  if (screenSize != dimension2di(screen.screenWidth, screen.screenHeight)) layOut();
  keepOnScreen(Environment, window);
}
