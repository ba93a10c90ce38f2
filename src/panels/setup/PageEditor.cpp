/*
 * Draws one page of stored panels and turns mouse events into changes of it. A press either takes
 * hold of the marked panel or marks another. While a hold lasts, moves go through `PanelGrip`, and
 * the resulting place is written straight back to the stored panels, from which the next drawing
 * reads it. A hold exists only while a panel is marked, which lets `drag` and `lift` use `marked`
 * unchecked.
 */
#include "panels/setup/PageEditor.h"

#include <algorithm>
#include <ranges>
#include <utility>

#include "core/math/Rectangles.h"
#include "core/time/Timing.h"
#include "gui/EngineHelpers.h"
#include "gui/TellParent.h"
#include "gui/skin/Skin.h"
#include "panels/IPanelContext.h"
#include "panels/PanelManager.h"

using irr::core::recti;
using irr::core::vector2di;

// Cuts off the fractions: an edge at 10.7 comes out at 10. Drawing leaves the stored place as it
// is; only making a panel square writes such whole pixels back.
static recti toPixels(const PanelPlace& place) {
  return {int(place.UpperLeftCorner.X), int(place.UpperLeftCorner.Y), int(place.LowerRightCorner.X),
          int(place.LowerRightCorner.Y)};
}

static PanelPlace toPlace(const recti& pixels) {
  return {double(pixels.UpperLeftCorner.X), double(pixels.UpperLeftCorner.Y),
          double(pixels.LowerRightCorner.X), double(pixels.LowerRightCorner.Y)};
}

static PanelPlace getWholePage(const PanelArea& area) {
  return toPlace({0, area.top, area.width, area.bottom});
}

PageEditor::PageEditor(IPanelContext& context, StoredPanels storedPanels)
    : IGUIElement(irr::gui::EGUIET_ELEMENT, context.getIrrlichtDevice()->getGUIEnvironment(),
                  context.getIrrlichtDevice()->getGUIEnvironment()->getRootGUIElement(), -1,
                  getScreenArea(context)),
      context(context),
      panels(std::move(storedPanels)) {
  showPage(0);
}

void PageEditor::showPage(int newPage) {
  page = newPage;
  shown = panels.findPanelsOnPage(page);
  mark(-1);
}

// Also ends a hold and forgets a tap, as both belong to the panel marked before.
void PageEditor::mark(int panel) {
  marked = panel;
  grip.reset();
  wasCentreTapped = false;
}

// ---- drawing ----

void PageEditor::draw() {
  if (!isVisible()) return;
  drawPage();
  // Later panels cover earlier ones, and the mark comes after them all so that none hides it. The
  // base class then draws the child elements on top.
  for (const int panel : shown) drawPanel(panel);
  if (marked >= 0) drawMark();
  IGUIElement::draw();
}

// Also draws the menu bar's place, where no panel can stand.
void PageEditor::drawPage() const {
  const PanelArea& area = panels.getArea();
  irr::video::IVideoDriver* driver = Environment->getVideoDriver();
  driver->draw2DRectangle(context.getSkin().getColor("window"), AbsoluteRect);
  driver->draw2DRectangle(context.getSkin().getColor("bg"), recti(0, area.top, area.width, area.bottom));
}

void PageEditor::drawPanel(int panel) {
  const recti place = toPixels(panels.getPlace(panel));
  const PanelFactories& kinds = context.getPanelManager().getPanelFactories();
  if (IPanelFactory* kind = findPanelFactory(kinds, panels.getFactoryIndex(panel))) {
    // Panels of the same kind share one factory object, so it must load this panel's setup right
    // before each preview.
    kind->loadSetupFromIni(&panels.getConfig(), StoredPanels::getSection(panel));
    kind->renderPreview(place);
  } else {
    Environment->getVideoDriver()->draw2DRectangleOutline(place, irr::video::SColor(0xFFFFFFFF));
  }
}

// Draws the marked panel's frame, its centre, and the lines between the zones that move the whole panel and
// those that move an edge.
void PageEditor::drawMark() const {
  const PanelPlace place = panels.getPlace(marked);
  // Uses the shares that `PanelGrip` divides by, so the lines show what a press will do. On a
  // panel from 100 to 300 the upright lines stand at 150 and 250.
  const recti outer = toPixels(place), middle = toPixels(getMiddle(place, PanelGrip::middleShare)),
              centre = toPixels(getMiddle(place, PanelGrip::centreShare));
  const auto brightness = irr::u32(blink() * 255);
  const irr::video::SColor colour(255, brightness, brightness, brightness);
  irr::video::IVideoDriver* driver = Environment->getVideoDriver();
  driver->draw2DRectangleOutline(outer, colour);
  driver->draw2DRectangleOutline(centre, colour);
  for (const int x : {middle.UpperLeftCorner.X, middle.LowerRightCorner.X})
    driver->draw2DLine({x, outer.UpperLeftCorner.Y}, {x, outer.LowerRightCorner.Y}, colour);
  for (const int y : {middle.UpperLeftCorner.Y, middle.LowerRightCorner.Y})
    driver->draw2DLine({outer.UpperLeftCorner.X, y}, {outer.LowerRightCorner.X, y}, colour);
}

// ---- the finger ----

bool PageEditor::OnEvent(const irr::SEvent& event) {
  if (event.EventType != irr::EET_MOUSE_INPUT_EVENT) return IGUIElement::OnEvent(event);
  // A dragged panel must not leave the screen, or no finger could bring it back.
  const ScreenPoint finger(std::clamp(event.MouseInput.X, 0, AbsoluteRect.getWidth() - 1),
                           std::clamp(event.MouseInput.Y, 0, AbsoluteRect.getHeight() - 1));
  switch (event.MouseInput.Event) {
    case irr::EMIE_LMOUSE_PRESSED_DOWN:
      press(finger);
      break;
    case irr::EMIE_MOUSE_MOVED:
      drag(finger);
      break;
    case irr::EMIE_LMOUSE_LEFT_UP:
      lift();
      break;
    case irr::EMIE_LMOUSE_DOUBLE_CLICK:
      doubleTap();
      break;
    default:
      break;
  }
  return true;
}

void PageEditor::press(const ScreenPoint& finger) {
  // The marked panel comes first, even where another one covers it. A press that marks a panel
  // takes no hold of it yet; that needs the next press.
  if (marked >= 0 && panels.getPlace(marked).isPointInside(finger))
    grip.emplace(panels.getPlace(marked), finger);
  else
    markPanelAt(finger);
}

void PageEditor::drag(const ScreenPoint& finger) {
  if (!grip) return;
  const double smallest = context.getRecommendedButtonHeight() / 2.0;  // so that a finger can still hit it
  // `follow` must run before `isTap`, whose answer it updates. While the finger stays in the
  // centre nothing is stored, so a trembling tap doesn't move the panel.
  const PanelPlace place = grip->follow(finger, smallest, getWholePage(panels.getArea()));
  if (!grip->isTap()) panels.setPlace(marked, place);
}

void PageEditor::lift() {
  wasCentreTapped = grip && grip->isTap();
  if (wasCentreTapped) panels.setPlace(marked, toPlace(fitSquare(toPixels(panels.getPlace(marked)))));
  grip.reset();
}

// The engine reports the second press before the double click, so lift has already noted the first tap.
void PageEditor::doubleTap() {
  // `mark` has cleared the flag if the second press marked a panel instead.
  if (!wasCentreTapped) return;
  panels.setPlace(marked, getWholePage(panels.getArea()));
  // Without a hold, the lift that follows leaves the panel alone; it would otherwise make it
  // square again.
  grip.reset();
}

// Marks the uppermost panel under the finger.
void PageEditor::markPanelAt(const ScreenPoint& finger) {
  // Searches backwards because the last panel is drawn on top. A press that hits none keeps the
  // present mark.
  const auto touched = std::ranges::find_if(
      shown | std::views::reverse, [&](int panel) { return panels.getPlace(panel).isPointInside(finger); });
  if (touched == (shown | std::views::reverse).end()) return;
  mark(*touched);
  tellParent(this, engine::EGET_ELEMENT_NOTICE);
}
