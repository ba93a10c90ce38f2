/*
 * Turns a named layout into a window over the whole screen area, filled with the layout's elements
 * and given the focus.
 */
#include "devices/LayoutWindow.h"

#include "gui/EngineHelpers.h"
#include "gui/ICommonAppContext.h"
#include "gui/skin/Skin.h"
#include "gui/windows/PlainWindow.h"
#include "gui/windows/ReadLayout.h"

// The form uses the address of the layout and the window, so both must stay declared before it.
LayoutWindow::LayoutWindow(ICommonAppContext& context, const std::string& layoutName)
    : application(context),
      gui(context.getIrrlichtDevice()->getGUIEnvironment()),
      layout(readLayout(context, layoutName)),
      window(gui, addPlainWindow(gui, getScreenArea(context), false)),
      form(gui, &layout, getScreenArea(context), window.get(), false) {
  gui->setFocus(window.get());
}

void LayoutWindow::setStyle(const std::string& button, const std::string& style) {
  get(button)->setID(application.getSkin().getButtonStyle(style));
}
