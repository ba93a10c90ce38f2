#include "dialogs/LayoutDialog.h"

#include "core/ini/IniFile.h"
#include "core/text/Strings.h"
#include "gui/EngineHelpers.h"
#include "gui/EventChecks.h"
#include "gui/ICommonAppContext.h"
#include "gui/skin/Skin.h"
#include "gui/windows/PlainWindow.h"
#include "gui/windows/RatioWindow.h"
#include "gui/windows/ReadLayout.h"

LayoutDialog::LayoutDialog(ICommonAppContext& context, const std::string& layoutName, Fit fit)
    : gui(context.getIrrlichtDevice()->getGUIEnvironment()),
      context(context),
      window(gui, addPlainWindow(gui, getScreenArea(context), true)) {
  irr::core::recti area = getScreenArea(context);
  IniFile layout = readLayout(context, layoutName);
  if (fit == IN_ITS_SHAPE) area = calcRatioRect(area, convertStringTo<double>(layout.get("", "Ratio")));
  form = std::make_unique<LayoutForm>(gui, &layout, area, window.get(), false);
  gui->setFocus(window.get());
}

ModalLoop::End LayoutDialog::run(ModalLoop::ResizeLock resizeLock) {
  return ModalLoop(&context, resizeLock).run(*this);
}

void LayoutDialog::onClick(const std::string& id, const char* style, std::function<void()> action) {
  get(id)->setID(context.getSkin().getButtonStyle(style));
  actions[get(id)] = std::move(action);
}

void LayoutDialog::processEvent(const irr::SEvent& event) {
  if (isBackKey(event) && backButton) actions.at(backButton)();
  if (event.EventType != irr::EET_GUI_EVENT) return;
  form->Update(event.GUIEvent);
  const auto action = actions.find(event.GUIEvent.Caller);
  if (event.GUIEvent.EventType == irr::gui::EGET_BUTTON_CLICKED && action != actions.end()) action->second();
}
