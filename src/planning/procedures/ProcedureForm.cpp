/*
 * Provides the full-screen window that the procedure dialogs share, and runs it. wait() starts the
 * modal loop, whose events arrive in processEvent(); this keeps the back and help buttons to
 * itself and gives the other GUI events to the derived class's handle().
 */
#include "planning/procedures/ProcedureForm.h"

#include "core/ini/IniFile.h"
#include "gui/EventChecks.h"
#include "gui/skin/Skin.h"
#include "gui/windows/PlainWindow.h"
#include "gui/windows/ReadLayout.h"
#include "panels/PanelManager.h"
#include "planning/IPlanningContext.h"

using irr::core::recti;
using irr::gui::IGUIElement;

// On a width of 1200 the horizon spans 995 to 1195 across and 10 to 210 down, and the compass lies
// right beside it, from 795 to 995.
ProcedureForm::ProcedureForm(IPlanningContext& context, std::string helpPage)
    : context(context),
      gui(context.getIrrlichtDevice()->getGUIEnvironment()),
      width(context.getScreen().screenWidth),
      height(context.getScreen().screenHeight),
      rowHeight(context.getRecommendedButtonHeight()),
      attitudePlace(width - width / 6 - margin / 2, margin, width - margin / 2, width / 6 + margin),
      compassPlace(attitudePlace - irr::core::vector2di(width / 6, 0)),
      helpPage(std::move(helpPage)),
      window(gui, addPlainWindow(gui, {0, 0, width, height}, true)) {}

ProcedureForm::~ProcedureForm() = default;

void ProcedureForm::loadLayout(const std::string& name) {
  IniFile description = readLayout(context, name);
  layout = std::make_unique<LayoutForm>(gui, &description, recti(0, 0, width, height), window.get(), false);
  layout->applyLabels(name);
}

irr::gui::IGUIListBox* ProcedureForm::getList(const std::string& id) const {
  auto* list = get<irr::gui::IGUIListBox>(id);
  list->setItemHeight(rowHeight);
  return list;
}

IGUIElement* ProcedureForm::setStyle(IGUIElement* button, const char* style) const {
  // The style takes up the button's GUI id, so clicks are told apart by the element instead.
  button->setID(context.getSkin().getButtonStyle(style));
  return button;
}

void ProcedureForm::addLabel(const wchar_t* text, const recti& place, irr::gui::EGUI_ALIGNMENT alignment) {
  gui->addStaticText(text, place, false, true, window.get())
      ->setTextAlignment(alignment, irr::gui::EGUIA_CENTER);
}

IGUIElement* ProcedureForm::addButton(const wchar_t* caption, int left, int right, const char* style) {
  const recti place(left, height - margin - rowHeight, right, height - margin);
  return setStyle(gui->addButton(place, window.get(), -1, caption), style);
}

ModalLoop::End ProcedureForm::wait(ModalLoop::ResizeLock resizeLock) {
  // Irrlicht sends keys to the focused element, so the focus is brought in from outside; a child
  // that has it keeps it.
  if (!window->isMyChild(gui->getFocus())) gui->setFocus(window.get());
  showInstruments(true);
  const ModalLoop::End end = ModalLoop(&context, resizeLock).run(*this);
  showInstruments(false);
  return end;
}

void ProcedureForm::showInstruments(bool shown) {
  InstrumentOverlays& overlays = context.getPanelManager().getOverlays();
  overlays.setAttitudeIndicatorOverlay(shown, &attitudePlace);
  overlays.setCompassOverlay(shown, &compassPlace);
}

void ProcedureForm::processEvent(const irr::SEvent& event) {
  // The back key is no GUI event, so this comes before the filter below. Closing here skips
  // handle(), so a derived dialog keeps its result for going back.
  if (isClickOn(backButton, event) || isBackKey(event)) return close();
  if (isClickOn(helpButton, event)) return context.showManual(helpPage);
  if (event.EventType != irr::EET_GUI_EVENT) return;
  // Has to precede handle(), which may rely on the state of the layout's widgets. A form built by
  // hand has no layout.
  if (layout) layout->Update(event.GUIEvent);
  handle(event);
}
