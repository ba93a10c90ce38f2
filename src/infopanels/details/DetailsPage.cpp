/*
 * Opens one chart element's details as a modal window and tells the caller whether the pilot asked
 * for a procedure there. The page owns a window, an element in it and a DetailsPanel; ModalLoop
 * passes events on to the panel and ends once the panel's ending is no longer OPEN. The
 * constructor and the destructor are a pair: what takeOverScreen changes on the way in, it puts
 * back on the way out.
 */
#include "infopanels/details/DetailsPage.h"

#include "chart/IChart.h"
#include "gui/EngineHelpers.h"
#include "gui/ModalLoop.h"
#include "gui/windows/PlainWindow.h"
#include "infopanels/details/DetailsPanel.h"
#include "panels/PanelManager.h"
#include "planning/IPlanningContext.h"

using irr::core::recti;

namespace {

// Draws the panel as a part of the window, so that it is also seen behind the dialogs that it opens.
class PanelElement : public irr::gui::IGUIElement {
 public:
  PanelElement(irr::gui::IGUIEnvironment* gui, irr::gui::IGUIElement* window)
      : IGUIElement(irr::gui::EGUIET_ELEMENT, gui, window, -1, window->getRelativePosition()) {}

  // The panel goes first, because the base class then draws the children, among them the view's
  // buttons and lists, over the background.
  void draw() override {
    if (panel) panel->render(getAbsolutePosition());
    IGUIElement::draw();
  }

  IPanel* panel = nullptr;
};

// When the page ends, in whatever way, the menu bar comes back and the horizon and the compass go.
class DetailsPage : public IModalForm {
 public:
  DetailsPage(IPlanningContext& context, int index)
      : context(context),
        gui(context.getIrrlichtDevice()->getGUIEnvironment()),
        window(gui, addPlainWindow(gui, getScreenArea(context), true)),
        element(engine::adopt(new PanelElement(gui, window.get()))),
        panel(&context, element.get()) {
    element->panel = &panel;
    panel.setChartElement(index);
    context.getPanelManager().hideAllPanelGUI();
    takeOverScreen(true);
    gui->setFocus(window.get());
  }
  ~DetailsPage() override {
    // The window may keep the element alive for longer than the panel, so the plain pointer is
    // cleared before the panel is destroyed.
    element->panel = nullptr;
    takeOverScreen(false);
  }

  std::optional<int> getWishForProcedure() const {
    // The pilot can choose another element while the page is open, so this can differ from the
    // index that the page began with.
    return panel.getEnding() == DetailsPanel::TO_PROCEDURE ? panel.getShownIndex() : std::nullopt;
  }

 private:
  void takeOverScreen(bool isOurs) {
    constexpr int gap = 5;
    const ScreenParameters& screen = context.getScreen();
    const int side = screen.screenWidth / 6;
    const int right = screen.screenWidth - gap,
              bottom = screen.screenHeight - screen.recommendedButtonHeight - 3 * gap;
    // On a screen of 1200 x 800 with buttons 50 high, side is 200 and bottom is 735. The horizon
    // fills (995, 535) to (1195, 735), and the compass lies directly to its left, from 795 to 995.
    const recti attitude(right - side, bottom - side, right, bottom),
        compass = attitude - irr::core::vector2di(side, 0);
    PanelManager& panels = context.getPanelManager();
    panels.getOverlays().setAttitudeIndicatorOverlay(isOurs, &attitude);
    panels.getOverlays().setCompassOverlay(isOurs, &compass);
    panels.getOverlays().setMovedAway(isOurs);  // at full size they would hide the weather
    panels.setPanelInDialog(isOurs ? &panel : nullptr);
    if (IMenuBar* menuBar = panels.getMenuBar()) menuBar->setVisible(!isOurs);
  }

  irr::gui::IGUIElement* getWindow() override { return window.get(); }
  bool isVisible() const override { return panel.getEnding() == DetailsPanel::OPEN; }
  bool coversPanels() const override { return true; }
  void processEvent(const irr::SEvent& event) override { panel.processEvent(event); }

  IPlanningContext& context;
  irr::gui::IGUIEnvironment* gui;
  // These three are built in the order of declaration: the element needs the window, and the panel
  // needs the element as its parent.
  OwnedElement<irr::gui::IGUIWindow> window;
  engine::Ref<PanelElement> element;
  DetailsPanel panel;
};

}  // namespace

std::optional<int> runDetailsPage(IPlanningContext& context, int index) {
  const IChartElement* element = context.getChart() ? context.getChart()->getChartElement(index) : nullptr;
  if (!element) return std::nullopt;
  element->print();
  DetailsPage page(context, index);
  ModalLoop(&context).run(page);
  return page.getWishForProcedure();
}
