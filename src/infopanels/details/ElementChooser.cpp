/*
 * Lays out a dialog with a tick for the current destination and, while that is off, a search for
 * another element. The search itself is done by a SearchBoxHandler that belongs to the context:
 * the constructor lends it the widgets, processEvent feeds it, and the destructor detaches it.
 * choose runs the dialog and turns the tick and the selection into a Choice.
 */
#include "infopanels/details/ElementChooser.h"

#include "gui/input/EditType.h"
#include "infopanels/PanelWidgets.h"
#include "planning/IPlanningContext.h"
#include "planning/search/SearchBoxHandler.h"

using irr::core::recti;

namespace {

constexpr int margin = 10, gap = 5, rowCount = 8;

// The window is at the top of the screen, so that its list is seen above the keys on the screen.
recti getWindowPlace(const ScreenParameters& screen) {
  // With buttons 50 high, the height is 8 * 55 - 5 + 20 = 435: eight rows, the gaps between them
  // and a margin at both ends.
  const irr::core::dimension2di size(std::min(screen.recommendedElementWidth * 2, screen.screenWidth),
                                     rowCount * (screen.recommendedButtonHeight + gap) - gap + 2 * margin);
  return {irr::core::vector2di((screen.screenWidth - size.Width) / 2, 0), size};
}

// The place of so many rows in the window.
recti getRows(const ScreenParameters& screen, int first, int count = 1) {
  // With buttons 50 high, a step is 55. Five rows from row 2 then reach from 120 to 390, and row 7
  // begins at 395.
  const int step = screen.recommendedButtonHeight + gap;
  return {margin, margin + first * step, getWindowPlace(screen).getWidth() - margin,
          margin + (first + count) * step - gap};
}

recti getHalf(recti row, bool isLeft) {
  // Both halves keep a gap from the middle: a row from 10 to 590 is split into 10 to 295 and 305
  // to 590.
  const int middle = row.getCenter().X;
  if (isLeft)
    row.LowerRightCorner.X = middle - gap;
  else
    row.UpperLeftCorner.X = middle + gap;
  return row;
}

}  // namespace

ElementChooser::ElementChooser(IPlanningContext& context, const Choice& shown, bool isOverDialog)
    : OkCancelDialog(&context, getWindowPlace(context.getScreen())),
      search(context.getSearchBoxHandler()),
      isOverDialog(isOverDialog) {
  const ScreenParameters& screen = context.getScreen();
  destinationBox =
      gui->addCheckBox(shown.followsDestination, getRows(screen, 0), getWindow(), -1, L"current destination");
  // The hint covers rows 1 to 6, the same room as the search widgets, so showSearch must show only
  // one of the two.
  hint = gui->addStaticText(L"Take the tick away to search for another place.", getRows(screen, 1, 6), false,
                            true, getWindow());
  hint->setTextAlignment(irr::gui::EGUIA_CENTER, irr::gui::EGUIA_CENTER);
  name = gui->addEditBox(L"", getHalf(getRows(screen, 1), true), true, getWindow(), DESTINATION_EDIT);
  results = addList(gui, getRows(screen, 2, 5), getWindow(), true);
  results->setItemHeight(screen.recommendedButtonHeight);
  const recti besideName = getHalf(getRows(screen, 1), false);
  recent = gui->addButton(getHalf(besideName, true), getWindow(), -1, L"Recent");
  nearest = gui->addButton(getHalf(besideName, false), getWindow(), -1, L"Nrst");
  addButtons(getHalf(getRows(screen, 7), true), getHalf(getRows(screen, 7), false));
  search.init({.name = name, .results = results, .recent = recent, .nearest = nearest}, shown.index);
  showSearch();
}

// This body runs before the base class is destroyed, so the handler lets go of the widgets while
// the dialog still exists.
ElementChooser::~ElementChooser() { search.init({}); }

void ElementChooser::showSearch() {
  const bool isShown = !destinationBox->isChecked();
  for (irr::gui::IGUIElement* element :
       std::initializer_list<irr::gui::IGUIElement*>{name, results, recent, nearest})
    element->setVisible(isShown);
  hint->setVisible(!isShown);
  if (isShown)
    focusAndSelectAll(context->getIrrlichtDevice(), name);
  else
    gui->setFocus(getWindow());  // or the keys on the screen would stay
}

void ElementChooser::processEvent(const irr::SEvent& event) {
  const bool isBoxChanged = event.EventType == irr::EET_GUI_EVENT &&
                            event.GUIEvent.Caller == destinationBox &&
                            event.GUIEvent.EventType == irr::gui::EGET_CHECKBOX_CHANGED;
  if (isBoxChanged) showSearch();
  // The search and the base class both get every event, even one that has just changed the tick.
  search.processEvent(event);
  OkCancelDialog::processEvent(event);
}

std::wstring ElementChooser::getComplaint() const {
  // The search needs a selection only while the tick is off.
  return destinationBox->isChecked() || search.getSelectedChartElement()
             ? L""
             : L"Error: No ChartElement selected.";
}

std::optional<ElementChooser::Choice> ElementChooser::choose() {
  if (!run()) return std::nullopt;
  // The selection is read after the search is finished. An index may come along with a set tick;
  // DetailsPanel looks at the tick first and then ignores it.
  search.finish();
  return Choice{destinationBox->isChecked(), search.getSelectedChartElement()};
}
