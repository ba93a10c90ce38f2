/*
 * Builds the pages of panels and the menu bar from a configuration, draws them, and hands them
 * input and news. In a frame, `Render` draws the current page and gathers the places that no
 * message may hide; `RenderAfterGUI` must follow it, as it adds the places of dialogs, edit boxes
 * and overlays before it draws the messages. A new layout replaces all panels, so a requested
 * reload waits for `carryOutRequests`.
 */
#include "panels/PanelManager.h"

#include <algorithm>
#include <ranges>
#include <utility>

#include "core/ini/IniIterator.h"
#include "dialogs/hypertext/Manual.h"
#include "gui/StdProgressCallback.h"
#include "gui/elements/scrolling/IScrollable.h"
#include "gui/elements/widgets/BeautifulGUIButton.h"
#include "gui/input/FocusedEditBox.h"
#include "gui/input/KeysOnScreen.h"
#include "panels/IPanelContext.h"

using irr::core::recti;

static recti getWholeScreen(const ScreenParameters& screen) {
  return {0, 0, screen.screenWidth, screen.screenHeight};
}

PanelManager::PanelManager(IPanelContext* context, FlexibleFontManager* fonts)
    : context(context),
      font(context, fonts),
      messages(context),
      overlays(context),
      renderTargets(context->getIrrlichtDevice()->getVideoDriver()),
      input(context->getIrrlichtDevice()) {}

// Runs before any member is destroyed, so panels and menu bar go while the font, messages and
// overlays still exist.
PanelManager::~PanelManager() { unload(); }

// ---- layout ----

void PanelManager::loadPanelSettingsFromIni(IniFile* config, IProgressCallback* progress, bool loadFont) {
  StdProgressCallback standardProgress(context->getIrrlichtDevice());
  if (!progress) progress = &standardProgress;
  // Held until the new layout is complete; a return in between would have to drop it.
  context->grabResizeLock();
  unload();
  isLoaded = true;
  interestingPoint.reset();
  settings = PanelSettings(*config);
  messages.setShown(!settings.areMessagesDisabled);
  if (loadFont) loadFontSettingsFromIni(config);
  progress->nextStep();
  // The bar must exist before the panels are loaded, because `getArea` takes their upper and lower
  // limits from it.
  menuBar = context->createMenuBar(settings.areButtonsColoured);
  loadPanels(pages, *config, factories, getArea());
  // A copy, since `renderPagePreview` reads the sections long after the caller's configuration may
  // be gone.
  layout = *config;
  progress->nextStep();
  context->OnLayoutLoaded();
  context->dropResizeLock();
}

void PanelManager::loadFontSettingsFromIni(IniFile* config) {
  font.loadFromIni(*config);
  messages.OnScreenChanged();
}

void PanelManager::unload() {
  // Points to a panel that `pages` owns, so it is cleared before the panels are deleted.
  fullScreenPanel = nullptr;
  pages.clear();
  menuBar.reset();
}

void PanelManager::OnScreenChanged(IniFile* config) {
  overlays.OnScreenChanged();
  // Before the first load there are no panels to fit to the screen, only the font.
  if (isLoaded)
    rebuild(config);
  else
    loadFontSettingsFromIni(config);
}

void PanelManager::carryOutRequests() {
  if (!isReloadRequested) return;
  // Cleared before the rebuild, so that a reload requested during it is kept for the next call.
  isReloadRequested = false;
  IniFile config(context->getPath("data/config.ini"));
  rebuild(&config);
}

void PanelManager::rebuild(IniFile* config) {
  // Loading replaces the pages, so the number is noted before and shown again afterwards.
  const int page = pages.getCurrentPage();
  loadPanelSettingsFromIni(config, nullptr, true);
  pages.show(page);
}

// Gathers the names first, so that a change made to the configuration can't disturb the iterator.
static std::vector<std::string> listSections(const IniFile& config) {
  std::vector<std::string> sections;
  for (const auto section = config.createNewIterator(); section->hasSection(); section->gotoNextSection())
    sections.push_back(section->getCurrentSection());
  return sections;
}

// Calls `change` for each section that meets all conditions; without conditions, for every
// section. It works on the stored file and not on `layout`. False when the file can't be opened or
// saved, and then no reload is requested.
bool PanelManager::applyToConfiguration(const Conditions& conditions, const ChangeSection& change,
                                        bool reload) {
  const std::string path = context->getPath("data/config.ini");
  std::optional<IniFile> config = IniFile::openToChange(path);
  if (!config) return false;
  // Comes before the search, so that conditions see what the pilot has just changed on the panels,
  // and `change` has the last word.
  for (const PanelPages::Entry& entry : pages.getAll())
    entry.panel->applyCurrentConfiguration(&*config, entry.section);
  for (const std::string& section : listSections(*config)) {
    const auto holds = [&](const auto& condition) {
      return std::as_const(*config).get(section, condition.first) == condition.second;
    };
    if (std::ranges::all_of(conditions, holds)) change(&*config, section);
  }
  if (!config->save(path)) return false;
  if (reload) requestReload();
  return true;
}

PanelArea PanelManager::getArea() const {
  const ScreenParameters& screen = context->getScreen();
  return {screen.screenWidth, menuBar ? menuBar->getUpperLimit() : 0,
          menuBar ? menuBar->getLowerLimit() : screen.screenHeight, screen.portrait};
}

void PanelManager::turnPage(int offset) {
  StdProgressCallback(context->getIrrlichtDevice()).nextStep();
  // If it were kept, the new page would stay blank, since `Render` would look there for a panel of
  // the old page.
  fullScreenPanel = nullptr;
  pages.show(pages.getPage(offset));
  tellPanels(&IPanel::OnPageChange);
}

// ---- drawing ----

void PanelManager::Render() {
  // Comes before the return below, or the places of panels that are no longer drawn would linger
  // behind the manual.
  messages.forgetPlaces();
  if (isManualShown) return;
  const ScreenParameters& screen = context->getScreen();
  if (menuBar) menuBar->render(getWholeScreen(screen));
  for (const PanelPages::Entry& entry : pages.getAll()) {
    if (entry.page != pages.getCurrentPage()) continue;
    // A panel that fills the screen leaves one row of buttons free: on 1280 by 800 with buttons 60
    // high, it gets the rows from 0 to 740.
    if (!fullScreenPanel)
      renderPanel(*entry.panel, entry.viewport);
    else if (entry.panel.get() == fullScreenPanel)
      renderPanel(*entry.panel,
                  {0, 0, screen.screenWidth, screen.screenHeight - screen.recommendedButtonHeight});
  }
}

void PanelManager::renderPanel(IPanel& panel, const recti& viewport) {
  panel.render(viewport);
  if (panel.isVital()) messages.keepInSight(viewport, PlacesInSight::VITAL);
}

void PanelManager::renderMenuPreviews() {
  if (menuBar) menuBar->renderMenuPreviews();
}

// The order settles what lies on top: the overlays come last and cover the message box.
void PanelManager::RenderAfterGUI() {
  if (menuBar) menuBar->renderAfterGUI();
  renderMessages();
  overlays.render();
}

// The arrows that the engine's own elements consist of, as in a drop-down list, don't count. Those beside a
// number have a caption.
static bool isButton(const irr::gui::IGUIElement& element) {
  const bool isArrow = element.isSubElement() && !element.getText()[0];
  return (element.getType() == irr::gui::EGUIET_BUTTON && !isArrow) ||
         dynamic_cast<const BeautifulGUIButton*>(&element);
}

// Keeps the buttons of the uppermost dialog in sight, such as "Ok".
static void keepButtonsInSight(PanelMessages& messages, const irr::gui::IGUIElement& element,
                               PlacesInSight::Worth worth = PlacesInSight::VITAL) {
  // Passed on to the children, so everything inside a scrolling list has the lesser worth, however
  // deep it lies.
  if (dynamic_cast<const IScrollable*>(&element)) worth = PlacesInSight::IN_LIST;
  const recti seen = element.getAbsoluteClippingRect();
  // Only in a list does an empty rectangle end the search; elsewhere the children are still looked
  // at.
  const bool isScrolledAway = worth == PlacesInSight::IN_LIST && seen.getArea() == 0;
  if (!element.isVisible() || isScrolledAway) return;
  if (isButton(element)) messages.keepInSight(seen, worth);
  for (const irr::gui::IGUIElement* child : element.getChildren())
    keepButtonsInSight(messages, *child, worth);
}

static void keepButtonsInSight(PanelMessages& messages, irr::gui::IGUIEnvironment* gui) {
  // Later children are drawn on top, so the search runs backwards. Stepping before the first child
  // gives `end()`, as does the last of an empty list.
  const auto& windows = gui->getRootGUIElement()->getChildren();
  for (auto window = windows.getLast(); window != windows.end(); --window)
    if ((*window)->isVisible()) return keepButtonsInSight(messages, **window);
}

static void keepFieldInSight(PanelMessages& messages, const irr::gui::IGUIEditBox& typedInto) {
  PlacesInSight::Worth worth = PlacesInSight::VITAL;
  // One scrolling ancestor at any height is enough.
  for (const irr::gui::IGUIElement* parent = typedInto.getParent(); parent; parent = parent->getParent())
    if (dynamic_cast<const IScrollable*>(parent)) worth = PlacesInSight::IN_LIST;
  messages.keepInSight(typedInto.getAbsoluteClippingRect(), worth);
}

void PanelManager::renderMessages() {
  irr::gui::IGUIEnvironment* gui = context->getIrrlichtDevice()->getGUIEnvironment();
  if (modalDepth > 0) {
    messages.forgetPlaces();  // making room for what lies behind a dialog would push the box onto the dialog
    keepButtonsInSight(messages, gui);
  }
  // The instruments over a dialog are drawn over the box, too.
  for (const recti& place : overlays.listPlaces()) messages.keepInSight(place, PlacesInSight::VITAL);
  const ScreenParameters& screen = context->getScreen();
  const irr::gui::IGUIEditBox* typedInto = focusedEditBox(gui);
  if (typedInto) {
    keepFieldInSight(messages, *typedInto);
    messages.keepInSight(getChangeKeyCorner(context), PlacesInSight::VITAL);  // drawn over the box
  }
  // The buttons of a dialog stand a little higher than the menu bar.
  const int gap = screen.portrait && modalDepth == 0 ? 0 : screen.recommendedButtonHeight;
  // With the lower limit at 740 and buttons 60 high, messages end at row 680, but at 740 on a
  // portrait screen without a dialog.
  const PanelArea area = getArea();
  // The keys on the screen would hide a warning.
  const int bottom = typedInto ? int(freeShareAboveKeys * screen.screenHeight) : area.bottom - gap;
  // Comes last, as the box can only avoid places that have been reported by now.
  messages.render({0, area.top, area.width, bottom});
}

void PanelManager::renderPagePreview(const recti& target, int offset) {
  const recti screen = getWholeScreen(context->getScreen());
  // Brings a place on the screen into the target. With a screen of 1000 by 800 and a target of 100
  // by 80 at (10, 20), the place (500, 400) becomes (60, 60). Corners are scaled one by one, so
  // panels that share an edge share it in the preview, too.
  const auto scale = [&](const irr::core::vector2di& place) {
    return target.UpperLeftCorner +
           irr::core::vector2di(int(double(place.X) * target.getWidth() / screen.getWidth()),
                                int(double(place.Y) * target.getHeight() / screen.getHeight()));
  };
  const int page = pages.getPage(offset);
  for (const PanelPages::Entry& entry : pages.getAll()) {
    if (entry.page != page) continue;
    IPanelFactory* kind = entry.panel->getFactory();
    // A factory holds one setup for its whole kind, so it is loaded anew for each panel; two
    // panels of a kind would otherwise look the same.
    kind->loadSetupFromIni(&layout, entry.section);
    kind->renderPreview({scale(entry.viewport.UpperLeftCorner), scale(entry.viewport.LowerRightCorner)});
  }
}

// Draws only edges that border on other panels, not those along the screen's sides or the area's
// limits. In an area 1000 wide, a viewport from 0 to 500 gets a line on its right but none on its
// left.
void PanelManager::drawPanelSeparator(const recti& viewport, irr::video::SColor colour) {
  irr::video::IVideoDriver* driver = context->getIrrlichtDevice()->getVideoDriver();
  const PanelArea area = getArea();
  const irr::core::vector2di topLeft = viewport.UpperLeftCorner, bottomRight = viewport.LowerRightCorner,
                             topRight(bottomRight.X, topLeft.Y), bottomLeft(topLeft.X, bottomRight.Y);
  if (topLeft.X > 0) driver->draw2DLine(topLeft, bottomLeft, colour);
  // Right edges at 999 and at 1000 both count as the side of a screen 1000 wide.
  if (bottomRight.X < area.width - 1) driver->draw2DLine(topRight, bottomRight, colour);
  if (topLeft.Y > area.top) driver->draw2DLine(topLeft, topRight, colour);
  if (bottomRight.Y < area.bottom) driver->draw2DLine(bottomLeft, bottomRight, colour);
}

// ---- input ----

void PanelManager::processEvent(const irr::SEvent& event) {
  // The messages come first, even over a dialog; the menu bar and the panels get nothing while one
  // is open.
  if (!messages.processEvent(event) || modalDepth > 0) return;
  if (menuBar && !menuBar->processEvent(event)) return;
  if (input.isForPanels(event)) offerToPanels(event);
}

// The uppermost panel gets the event first. While one panel fills the screen, touches reach no other.
void PanelManager::offerToPanels(const irr::SEvent& event) {
  const bool isFinger =
      event.EventType == irr::EET_MOUSE_INPUT_EVENT || event.EventType == irr::EET_TOUCH_INPUT_EVENT;
  // The event ends here even when the panel doesn't use it. Other events, such as keys, still go
  // to all panels of the page.
  if (fullScreenPanel && isFinger) {
    fullScreenPanel->processEvent(event);
    return;
  }
  const int page = pages.getCurrentPage();
  // Later entries are drawn over earlier ones, so the order is reversed.
  for (const PanelPages::Entry& entry : pages.getAll() | std::views::reverse)
    if (entry.page == page && !entry.panel->processEvent(event)) return;
}

void PanelManager::showManual(const std::string& page) {
  // Frames drawn while the manual is open leave out the menu bar and the panels.
  isManualShown = true;
  overlays.setManualVisible(true);
  const bool wereMovedAway = overlays.setMovedAway(true);  // so that they don't hide the manual's text
  Manual(context).show(page);
  // Puts back the former state and not simply false, in case the overlays had been moved away
  // before.
  overlays.setMovedAway(wereMovedAway);
  overlays.setManualVisible(false);
  isManualShown = false;
}

// Null brings the whole page back. The panel must belong to the current page, or nothing but the
// menu bar is drawn.
void PanelManager::setFullScreenPanel(IPanel* panel) {
  fullScreenPanel = panel;
  if (panel) hideAllPanelGUI();
}

// Keeps a copy, so the caller's position needn't last; null removes the point.
void PanelManager::setInterestingPoint(const ChartPosition* position) {
  interestingPoint = position ? std::optional(*position) : std::nullopt;
}

// ---- news ----

void PanelManager::OnProcedureChanged() {
  tellPanels(&IPanel::OnProcedureChanged);
  if (menuBar) menuBar->OnProcedureChanged();
}

// Only the menu bar is told; the panels aren't.
void PanelManager::OnSensorChanged() {
  if (menuBar) menuBar->OnSensorChanged();
}
