/*
 * Lists the custom elements of the chart and lets the pilot add, change or remove them, with a
 * sketch of the marked one. The chart owns the elements and numbers them -1, -2 and so on, while
 * the list's rows count up from 0, so row and index are converted into each other by -1 - x.
 * edit() refills the list itself, whereas a removal shows up when update() finds that the number
 * of elements differs from the number of rows.
 */
#include "menu/ChartElementsWindow.h"

#include <algorithm>

#include "chart/IChart.h"
#include "chart/elements/IChartElementFactory.h"
#include "core/text/Strings.h"
#include "dialogs/ChooseFromListDialog.h"
#include "gui/skin/Skin.h"
#include "menu/Menu.h"
#include "menu/MenuPhrases.h"
#include "planning/IPlanningContext.h"
#include "sensors/SensorManager.h"
#include "symbols/ChartRenderers.h"

static std::wstring getCaption(const IChartElement& element, IPanelContext& context) {
  return convertUtf8ToWString(
      replaceString(element.getIndicatedLabel(true, &context.getUnitConverter()), "\n", " "));
}

// Counts no elements while there is no chart, which keeps fillList() from using a null chart.
static int getElementCount(IPanelContext& context) {
  return context.getChart() ? context.getChart()->getCustomElementCount() : 0;
}

// Asks for the type of a new element. No value when the pilot cancels.
static std::optional<int> chooseType(IPanelContext& context) {
  std::vector<ListEntry> entries;
  for (int type = 0; type < IChartElement::typeCount; ++type)
    entries.push_back({context.getChart()->getChartElementFactory(IChartElement::Type(type))->getName()});
  entries.push_back({menuPhrase(L"CANCEL"), context.getSkin().getButtonStyle("redNormal")});
  const int choice = startChooseFromListDialog(&context, menuPhrase(L"WHICH_ELEMENT"), entries);
  // The cancel entry comes after the types, so its number is typeCount and falls outside the
  // range, as does a negative answer.
  return choice >= 0 && choice < IChartElement::typeCount ? std::optional(choice) : std::nullopt;
}

ChartElementsWindow::ChartElementsWindow(Menu& menu)
    : FormWindow(menu, menuPhrase(L"CHART_ELEMENTS"), "chartElements"),
      list(get<irr::gui::IGUIListBox>("elements")) {
  list->setItemHeight(menu.getContext().getRecommendedButtonHeight());
  fillList(-1);
  update();
}

const IChartElement* ChartElementsWindow::getMarked() const {
  IChart* chart = menu.getContext().getChart();
  return chart && list->getSelected() >= 0 ? chart->getChartElement(getMarkedIndex()) : nullptr;
}

// Marks the given element, or the last row if the list has become shorter. If row 2 of three is
// removed, index -3 asks for row 2 again, and min(2, 1) marks row 1. An empty list gives -1, which
// marks nothing.
void ChartElementsWindow::fillList(int indexToMark) {
  IPanelContext& context = menu.getContext();
  const int count = getElementCount(context);
  list->clear();
  for (int index = -1; index >= -count; --index)
    list->addItem(getCaption(*context.getChart()->getChartElement(index), context).c_str());
  list->setSelected(std::min(-1 - indexToMark, count - 1));
}

void ChartElementsWindow::update() {
  // With no row marked, getMarkedIndex() is 0, which fillList() turns back into row -1, so the
  // list stays unmarked.
  if (int(list->getItemCount()) != getElementCount(menu.getContext())) fillList(getMarkedIndex());
  getForm().getElement("add")->setEnabled(menu.getContext().getChart() != nullptr);
  for (const char* button : {"change", "remove"})
    getForm().getElement(button)->setEnabled(getMarked() != nullptr);
}

void ChartElementsWindow::renderPreview() {
  const irr::core::recti place = getForm().getSpecialRectangle("sketch") + getPlace().UpperLeftCorner;
  // The sketch is drawn directly and not by a GUI element, so it would cover a dialog lying above
  // the window. If the topmost element at the sketch's centre isn't this window, nothing is drawn;
  // that includes the time when the window is hidden.
  const bool isCovered = gui->getRootGUIElement()->getElementFromPoint(place.getCenter()) != getWindow();
  const IChartElement* element = getMarked();
  if (!element || isCovered) return;
  if (IChartElementRenderer* renderer = menu.getContext().getRenderers().get(*element))
    renderer->renderSketch(*element, place);
}

bool ChartElementsWindow::processEvent(const irr::SEvent::SGUIEvent& event) {
  if (isClicked("add", event))
    add();
  else if (isClicked("change", event) && getMarked())
    edit(getMarked()->getType(), getMarkedIndex());
  else if (isClicked("remove", event) && getMarked())
    askToRemove();
  else if (isClicked("help", event))
    menu.getContext().showManual("CustomChartElemts.hti");
  else
    return FormWindow::processEvent(event);
  return false;
}

void ChartElementsWindow::add() {
  // Hidden only while the list of types is open, and shown again before the form opens, also after
  // a cancel.
  getWindow()->setVisible(false);
  const std::optional<int> type = chooseType(menu.getContext());
  getWindow()->setVisible(true);
  if (type) edit(*type, std::nullopt);
}

// Opens the element's form. Without an index it is for a new element at the aircraft's position.
void ChartElementsWindow::edit(int type, std::optional<int> index) {
  IPanelContext& context = menu.getContext();
  if (!context.getChart()) return;
  const IChartElementFactory& factory =
      *context.getChart()->getChartElementFactory(IChartElement::Type(type));
  const auto position = index ? std::nullopt : context.getSensorManager().getPosition();
  // Refilled here because a changed caption leaves the count as it was, and update() wouldn't
  // notice it. Without a value the list stays as it is.
  if (const std::optional<int> stored = factory.edit(context, context, index, position)) fillList(*stored);
}

void ChartElementsWindow::askToRemove() {
  const std::wstring question =
      getCaption(*getMarked(), menu.getContext()) + L"\n\n" + menuPhrase(L"REMOVE_ELEMENT");
  // Holds the index by value and the context instead of this window, so the answer depends neither
  // on the present mark nor on the window. The chart is fetched anew and may be null by then.
  menu.ask(question, menuPhrase(L"REMOVE"), [&context = menu.getContext(), index = getMarkedIndex()] {
    if (IChart* chart = context.getChart()) chart->deleteCustomChartElement(index);
  });
}
