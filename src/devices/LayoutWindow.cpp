#include "devices/LayoutWindow.h"

#include "gui/EngineHelpers.h"
#include "gui/ICommonAppContext.h"
#include "gui/skin/Skin.h"
#include "gui/windows/PlainWindow.h"

static IniFile readLayout(ICommonAppContext& context, const std::string& path) {
  IniFile layout;
  readIniWithAssetSupport(context.getIrrlichtDevice()->getFileSystem(), context.getPath(path), &layout);
  return layout;
}

LayoutWindow::LayoutWindow(ICommonAppContext& context, const std::string& layoutPath)
    : application(context),
      gui(context.getIrrlichtDevice()->getGUIEnvironment()),
      layout(readLayout(context, layoutPath)),
      window(gui, addPlainWindow(gui, getScreenArea(context), false)),
      form(gui, &layout, getScreenArea(context), window.get(), false) {
  gui->setFocus(window.get());
}

void LayoutWindow::setStyle(const std::string& button, const std::string& style) {
  get(button)->setID(application.getSkin().getButtonStyle(style));
}

bool LayoutWindow::isFrom(const irr::gui::IGUIElement* element, irr::gui::EGUI_EVENT_TYPE type,
                          const irr::SEvent& event) {
  return event.EventType == irr::EET_GUI_EVENT && event.GUIEvent.EventType == type &&
         event.GUIEvent.Caller == element;
}
