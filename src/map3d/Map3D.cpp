/*
 * Draws one synthetic vision panel and turns touches, mouse movements and button clicks into
 * changes of its view. For each frame, render takes one snapshot of the flight, derives the camera
 * from it and hands both to the scene and the instruments, so all of them show the same moment.
 * Events don't draw: they change the view point, the buttons' timer or the settings, which the
 * next frame reads. The place stored by render is what the event methods use to locate the panel,
 * so a frame has to come before the first event.
 */
#include "map3d/Map3D.h"

#include "core/math/Rectangles.h"
#include "core/time/Timing.h"
#include "gui/EngineHelpers.h"
#include "map3d/Clearance.h"
#include "map3d/FlightSnapshot.h"
#include "map3d/controls/Options3DWindow.h"
#include "map3d/pfd/Instruments.h"
#include "panels/PanelManager.h"
#include "planning/IPlanningContext.h"
#include "planning/SaveOptions.h"

// Keeps its own copy of the settings. The configured layers are copied a second time, because a
// flying profile overwrites those in the settings.
Map3D::Map3D(IPlanningContext& context, const Map3DSettings& settings)
    : context(context),
      settings(settings),
      configuredLayers(settings.options),
      buttons(context),
      canvas(context),
      scene(context, canvas) {}

void Map3D::render(irr::core::recti viewport) {
  place = viewport;
  // Stands before the check for an empty viewport, so that the buttons' time also runs out while
  // the panel has no room.
  if (buttons.isIdle(getMilliSecs())) OnHideGUI();
  if (viewport.getWidth() <= 0 || viewport.getHeight() <= 0) return;

  irr::video::IVideoDriver* driver = context.getIrrlichtDevice()->getVideoDriver();
  const FlightSnapshot flight = FlightSnapshot::take(context);
  const Camera camera = viewPoint.getCamera(flight, viewport.getSize());
  const bool isOutsideShown = flight.horizon != FlightSnapshot::UNKNOWN;
  // With the sky box setting on, the black ground is left out only if the outside is shown. It is
  // filled before the viewport is narrowed, because the rectangle is in screen coordinates.
  if (!isOutsideShown || !settings.useSkyBox)
    driver->draw2DRectangle(irr::video::SColor(0xFF000000), viewport);
  engine::setViewPort(driver, viewport);
  canvas.setPanel(viewport);

  const Pfd pfd{canvas, flight, settings, context.getUnitConverter()};
  // Made before the scene is drawn, since the scene needs the room that the instruments leave
  // free, but drawn after it, so that they lie on top. They get no camera while the aircraft is
  // seen from outside.
  Instruments instruments(pfd, viewPoint.isChasing() ? nullptr : &camera);
  if (isOutsideShown)
    scene.render(flight, camera, settings, viewPoint.isChasing() && flight.attitude,
                 instruments.getFreeRoom());
  const Clearance clearance = settings.renderAltBar ? Clearance::find(context, flight) : Clearance();
  // The turn rate's state belongs to the panel and lasts from frame to frame, unlike the snapshot
  // and the instruments, which are made anew.
  instruments.draw(clearance, turnRate.update(flight.turnRate, getSecs()));

  // The viewport is state of the driver that outlives this call. Without this step the separator,
  // given in screen coordinates, would be placed and clipped as part of the panel.
  engine::setViewPort(driver, getScreenArea(context));
  context.getPanelManager().drawPanelSeparator(viewport, irr::video::SColor(0x80000000));
  keepInSight(instruments);
}

// The instruments give their areas from the panel's corner, the messages need them on the screen:
// in a panel that begins at (400, 0), an area at (10, 20) becomes one at (410, 20).
void Map3D::keepInSight(const Instruments& instruments) const {
  PanelMessages& messages = context.getPanelManager().getMessages();
  for (const irr::core::recti& area : instruments.getVitalAreas())
    messages.keepInSight(area + place.UpperLeftCorner, PlacesInSight::VITAL);
  for (const irr::core::recti& area : instruments.getUsefulAreas())
    messages.keepInSight(area + place.UpperLeftCorner, PlacesInSight::USEFUL);
}

bool Map3D::processEvent(const irr::SEvent& event) {
  if (event.EventType == irr::EET_TOUCH_INPUT_EVENT && !isOtherGUIInUse())
    gestures.processTouch(engine::touchInput(event), place);
  if (event.EventType == irr::EET_MOUSE_INPUT_EVENT && !isOtherGUIInUse() && !gestures.isPinching())
    processMouse(event.MouseInput);
  if (event.EventType != irr::EET_GUI_EVENT || event.GUIEvent.EventType != irr::gui::EGET_BUTTON_CLICKED)
    return true;
  // The result is the reverse of what press returns: false after zooming or centring, true after
  // the buttons that hide the column.
  if (const std::optional<ViewButtons::Button> button = buttons.find(event.GUIEvent.Caller))
    return !press(*button);
  // A click on a button that isn't one of this view's own ends a drag and hides the column.
  OnHideGUI();
  return true;
}

// Whether the pilot is using another GUI element. The view's own buttons don't count: they keep the focus
// after a click, and that must not stop the next gesture.
bool Map3D::isOtherGUIInUse() const {
  const irr::gui::IGUIElement* focus = context.getIrrlichtDevice()->getGUIEnvironment()->getFocus();
  return focus && focus->getType() != irr::gui::EGUIET_BUTTON && engine::isTrulyVisible(focus);
}

void Map3D::processMouse(const irr::SEvent::SMouseInput& mouse) {
  const bool isPress = mouse.Event == irr::EMIE_LMOUSE_PRESSED_DOWN;
  // A press in the panel brings the buttons up; other mouse events there only restart the time of
  // buttons already shown. This comes before the gestures, so that the press that shows the
  // buttons can also begin a drag.
  if (contains(place, {mouse.X, mouse.Y}) && (isPress || buttons.isShown()))
    buttons.show(place, getMilliSecs());
  if (buttons.isShown()) gestures.processMouse(mouse, place);
}

// Carries out what the button says. True when the buttons stay visible.
bool Map3D::press(ViewButtons::Button button) {
  using enum ViewButtons::Button;
  if (button == ZOOM_IN || button == ZOOM_OUT || button == CENTRE) {
    if (button == ZOOM_IN) viewPoint.zoomIn();
    if (button == ZOOM_OUT) viewPoint.zoomOut();
    // Both parts are cleared because the camera adds them: the finished turns and the drag under
    // way.
    if (button == CENTRE) viewPoint.orbit = viewPoint.dragged = {};
    buttons.show(place, getMilliSecs());
    return true;
  }
  // Hides the buttons first, since editOptions returns only after its window has closed and the
  // panel goes on drawing meanwhile.
  OnHideGUI();
  IMenuBar* menuBar = context.getPanelManager().getMenuBar();
  if (button == ALTIMETER && menuBar) menuBar->showAltimeterSettings();
  if (button == OPTIONS) editOptions();
  if (button == HELP) context.showManual("Map3D.hti");
  return false;
}

void Map3D::editOptions() {
  const Options3DWindow::Answer answer = Options3DWindow(context).run(settings.options);
  if (answer == Options3DWindow::CANCELLED) return;
  // Copies only the layers out of the options; the two display switches aren't part of them.
  configuredLayers = settings.options;
  saveOptions(context, *this, answer == Options3DWindow::FOR_ALL_VIEWS);
}

void Map3D::OnHideGUI() {
  buttons.hide();
  gestures.cancelDrag();
}

void Map3D::applyFlyingProfile(FlyingProfile profile) {
  // Profiles that come after IFR_HIGH in the enumeration leave the layers as they are.
  if (profile > IFR_HIGH) return;
  // Replaces just the layers and keeps the other options. They are worked out from the configured
  // layers, not from those shown, so one profile leaves no trace in the next.
  static_cast<Layers3D&>(settings.options) = getLayersFor(profile, configuredLayers);
}

// Writes the options to `config`. The layers shown now, even if a profile chose them, become those
// to which the default profile returns.
void Map3D::applyCurrentConfiguration(IniFile* config, const std::string& section) {
  settings.options.write(*config, section);
  configuredLayers = settings.options;
}
