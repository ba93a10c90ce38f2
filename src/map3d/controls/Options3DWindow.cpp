/*
 * Shows the options in a modal window and returns the pilot's choice. The constructor builds the
 * window from a layout file; run fills the check boxes, waits in the modal loop and copies them
 * back. During the loop, processEvent records the answer and hides the window. The options
 * themselves change only after a confirmed answer.
 */
#include "map3d/controls/Options3DWindow.h"

#include "gui/EngineHelpers.h"
#include "gui/EventChecks.h"
#include "gui/ICommonAppContext.h"
#include "gui/skin/Skin.h"
#include "gui/windows/RatioWindow.h"
#include "map3d/Map3DSettings.h"

// The window is only as large as a finger needs, so that the pilot sees as much as possible of the panels
// behind it.
static irr::core::recti getRoom(ICommonAppContext& context) {
  const irr::core::recti screen = getScreenArea(context);
  // Half of the window's size, measured from the screen's centre: the full width, and nine button
  // heights in all. With buttons of 40 pixels that is 180 up and 180 down.
  const irr::core::vector2di half(screen.getWidth() / 2, 9 * context.getRecommendedButtonHeight() / 2);
  return limitRect({screen.getCenter() - half, screen.getCenter() + half}, screen);
}

// The order of the members matters: the layout is loaded first, the window is made from it, and
// the elements are then fitted into the window's actual size.
Options3DWindow::Options3DWindow(ICommonAppContext& context)
    : context(context),
      layout(context.getPath("media/GUI/3dmapoptions.gui")),
      window(getGUI(context),
             addWindowForRatio(getGUI(context), &layout, getRoom(context), true, nullptr, -1)),
      elements(getGUI(context), &layout, {{0, 0}, window->getRelativePosition().getSize()}, window.get(),
               false) {
  elements.applyLabels("3dmapoptions");
  for (const auto& [id, style] :
       {std::pair{"boptCancel", "redNormal"}, {"boptOk", "greenNormal"}, {"bapplyall", "greenNormal"}})
    if (irr::gui::IGUIElement* button = elements.getElement(id))
      button->setID(context.getSkin().getButtonStyle(style));
}

// The type is checked before the cast, as the layout decides what an id stands for. Null means
// that the element is missing or of another kind, and run then skips that option.
irr::gui::IGUICheckBox* Options3DWindow::getCheckBox(const char* id) const {
  irr::gui::IGUIElement* element = elements.getElement(id);
  const bool isCheckBox = element && element->getType() == irr::gui::EGUIET_CHECK_BOX;
  return isCheckBox ? static_cast<irr::gui::IGUICheckBox*>(element) : nullptr;
}

Options3DWindow::Answer Options3DWindow::run(Map3DOptions& options) {
  if (!elements.getElement("boptCancel")) return CANCELLED;  // without a layout it has no closing button
  for (const Map3DOptions::Switch& it : Map3DOptions::getSwitches())
    if (irr::gui::IGUICheckBox* box = getCheckBox(it.checkBox)) box->setChecked(options.*it.value);
  // The loop can also end in another way than by closing the window; that counts as cancelling. Up
  // to here only the check boxes have changed, so `options` is still as it was.
  if (ModalLoop(&context).run(*this) != ModalLoop::CLOSED || answer == CANCELLED) return CANCELLED;
  for (const Map3DOptions::Switch& it : Map3DOptions::getSwitches())
    if (const irr::gui::IGUICheckBox* box = getCheckBox(it.checkBox)) options.*it.value = box->isChecked();
  return answer;
}

void Options3DWindow::processEvent(const irr::SEvent& event) {
  const auto isClicked = [&](const char* id) { return isClickOn(elements.getElement(id), event); };
  if (isClicked("boptHelp")) context.showManual("Map3DOptions.hti");
  if (isClicked("boptOk")) answer = FOR_THIS_VIEW;
  if (isClicked("bapplyall")) answer = FOR_ALL_VIEWS;
  // Help leaves the window open. Cancel and the back key hide it with the answer still at
  // CANCELLED.
  if (answer != CANCELLED || isClicked("boptCancel") || isBackKey(event)) window->setVisible(false);
}
