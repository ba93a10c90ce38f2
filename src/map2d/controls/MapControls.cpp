/*
 * Turns the pilot's input on a map into actions. Mouse and touch go to the gestures, clicks on the
 * free map's buttons to onButton, and what remains to the open windows. Once a frame, update moves
 * the gestures on and creates or deletes the FreeView to match the state of the view. Follow is
 * the common way out of the free map: it tells the gestures and removes the buttons, before a
 * window is opened, for example.
 */
#include "map2d/controls/MapControls.h"

#include "gui/EarlyTaps.h"
#include "map2d/MapFrame.h"
#include "map2d/windows/CreateWindow.h"
#include "map2d/windows/DirectToList.h"
#include "map2d/windows/OptionsWindow.h"
#include "panels/PanelManager.h"
#include "planning/IPlanningContext.h"

MapControls::MapControls(IPlanningContext& context, const IPanel& panel, MapView& view, TakeOver takeOver)
    : context(context), view(view), takeOver(std::move(takeOver)), gestures(context, panel, view) {}

// Stands here because deleting through the unique_ptrs needs the complete window classes, which
// the header only declares.
MapControls::~MapControls() = default;

// ---- events ----

bool MapControls::processEvent(const irr::SEvent& event, const MapFrame& frame) {
  if (event.EventType == irr::EET_MOUSE_INPUT_EVENT) {
    processMouse(event.MouseInput, frame);
    return true;
  }
  if (event.EventType == irr::EET_TOUCH_INPUT_EVENT) {
    gestures.processTouch(engine::touchInput(event), frame.now);
    return true;
  }
  if (const auto button = freeView ? freeView->getButtons().findClicked(event) : std::nullopt) {
    // This may delete freeView together with its buttons; the number of the button is a copy.
    onButton(*button, frame);
    return false;
  }
  // A press on any other button means that the pilot has finished with the map.
  if (event.EventType == irr::EET_GUI_EVENT && event.GUIEvent.EventType == irr::gui::EGET_BUTTON_CLICKED)
    follow();
  return processWindowEvent(event);
}

void MapControls::processMouse(const irr::SEvent::SMouseInput& mouse, const MapFrame& frame) {
  if (mouse.Event == irr::EMIE_LMOUSE_PRESSED_DOWN) {
    // A press on the map takes the focus from all GUI elements. If one still has it, the press was on the
    // on-screen keyboard.
    if (context.getIrrlichtDevice()->getGUIEnvironment()->getFocus()) return;
    const irr::core::vector2di point =
        irr::core::vector2di(mouse.X, mouse.Y) - view.getPanel().UpperLeftCorner;
    // A press on a listed element ends here, so it can't start a gesture. With any other press,
    // the first element has become the current one, and the gestures still get the press.
    if (freeView && freeView->press(point)) return gestures.getFreeMode().keepAlive(frame.now);
  }
  gestures.processMouse(mouse, frame);
}

// Called only for a click found among freeView's buttons, so freeView exists in the cases below.
void MapControls::onButton(MapButtons::Button button, const MapFrame& frame) {
  gestures.getFreeMode().keepAlive(frame.now);
  switch (button) {
    case MapButtons::ZOOM_IN:
      return view.stepZoom(true);
    case MapButtons::ZOOM_OUT:
      return view.stepZoom(false);
    case MapButtons::NEXT:
      return freeView->getSelection().next();
    case MapButtons::CENTER:
      freeView->getSelection().setCurrentPlace(0);
      return gestures.getFreeMode().centreOnAircraft(frame.now);
    default:
      return open(button, frame);
  }
}

// Handles the buttons that end the free view.
void MapControls::open(MapButtons::Button button, const MapFrame& frame) {
  // What is needed from the free view is read before follow deletes it and lets the map leave this
  // place. Afterwards only the index in `current` is used, not its references.
  const ChartPosition cross = view.getProjection().centre;
  const std::optional<int> destination = freeView->getDestination();
  const std::optional<CrossSelection::Entry> current = freeView->getSelection().getCurrent();
  follow();
  if (button == MapButtons::DIRECT && destination) context.requestNewProcedure(*destination);
  if (button == MapButtons::DIRECT && !destination) askForDirect(cross);
  if (button == MapButtons::INFO && current) context.showDetails(current->index);
  if (button == MapButtons::CREATE) createWindow = std::make_unique<CreateWindow>(context, cross);
  if (button == MapButtons::OPTIONS) optionsWindow = std::make_unique<OptionsWindow>(context, frame.settings);
  if (button == MapButtons::HELP) context.showManual("Map2D.hti");
}

// The windows only report what the pilot wants. It is carried out here, since that may open a dialog, and the
// window may be deleted meanwhile.
bool MapControls::processWindowEvent(const irr::SEvent& event) {
  // A double tap on a window's button would press the map below.
  const auto expectClosing = [&] { EarlyTaps::tell(context.getIrrlichtDevice()->getGUIEnvironment()); };
  // The windows are asked in turn, and the first with an answer uses up the event. INFO leaves the
  // list open; any other choice deletes it before it is carried out.
  if (const auto choice = directToList ? directToList->processEvent(event) : std::nullopt) {
    expectClosing();
    if (choice->action != DirectToList::INFO) directToList.reset();
    DirectToList::carryOut(context, *choice);
  } else if (const auto wish = createWindow ? createWindow->processEvent(event) : std::nullopt) {
    expectClosing();
    createWindow.reset();
    CreateWindow::carryOut(context, *wish);
  } else if (const auto answer = optionsWindow ? optionsWindow->processEvent(event) : std::nullopt) {
    expectClosing();
    // Copied before the window that holds the settings is deleted. An answer other than HELP, OK
    // or APPLY_TO_ALL just closes the window.
    const MapSettings chosen = optionsWindow->getSettings();
    if (answer != OptionsWindow::HELP) optionsWindow.reset();
    if (answer == OptionsWindow::HELP) context.showManual("Map2DOptions.hti");
    if (answer == OptionsWindow::OK || answer == OptionsWindow::APPLY_TO_ALL)
      takeOver(chosen, answer == OptionsWindow::APPLY_TO_ALL);
  } else {
    return true;
  }
  return false;
}

void MapControls::askForDirect(const ChartPosition& position) {
  directToList = std::make_unique<DirectToList>(context, position);
}

// ---- frames ----

void MapControls::update(const MapFrame& frame) {
  if (const std::optional<ChartPosition> tapped = gestures.update(frame.now)) {
    follow();
    context.getPanelManager().hideAllPanelGUI();
    askForDirect(*tapped);
  }
  if (!view.isFree()) return freeView.reset();
  if (!freeView) freeView.emplace(context, view.getPanel());
  // A new FreeView is updated in the same frame, so that drawing finds its selection and list
  // filled.
  freeView->update(frame);
}

void MapControls::drawSelected(const MapFrame& frame) {
  if (freeView) freeView->drawSelected(frame);
}

void MapControls::draw(const MapFrame& frame) {
  gestures.draw(frame);
  if (freeView) freeView->draw(frame);
}

// ---- news ----

void MapControls::follow() {
  gestures.follow();
  freeView.reset();
}

void MapControls::hide() {
  follow();
  optionsWindow.reset();
}

void MapControls::closeWindows() {
  createWindow.reset();
  directToList.reset();
}

void MapControls::renewSelection() {
  if (freeView) freeView->renewSelection();
}

void MapControls::forgetElements() {
  // The old indices could now name other elements, so they are dropped at once, while
  // renewSelection keeps them until the next update. The create and options windows may stay: they
  // were made from a position and from settings, not from an index.
  if (freeView) freeView->getSelection().clear();
  gestures.cancelDrag();
  directToList.reset();
}
