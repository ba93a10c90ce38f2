#include "planning/search/SearchBoxHandler.h"

#include <cmath>

#include "chart/IChart.h"
#include "core/math/Geodesy.h"
#include "core/text/Strings.h"
#include "core/units/UnitConverter.h"
#include "gui/input/EditType.h"
#include "gui/input/KeyEvents.h"
#include "panels/IPanelContext.h"
#include "procedures/ProcedureManager.h"
#include "sensors/SensorManager.h"

using irr::gui::IGUIElement;

static const wchar_t *const recentQuery = L"---RECENT---", *const nearestQuery = L"---NRST---";

void focusAndSelectAll(irr::IrrlichtDevice* device, IGUIElement* box) {
  if (!box) return;
  device->getGUIEnvironment()->setFocus(box);
  typeKey(device, irr::KEY_END);
  typeKey(device, irr::KEY_KEY_A, L'a', true);
}

SearchBoxHandler::SearchBoxHandler(IPanelContext& context, ProcedureManager& plan)
    : context(context),
      plan(plan),
      recent(context.getPath("data/recent")),
      offers(plan.getProcedureFactories()) {}

// ---- binding ----

void SearchBoxHandler::init(const Widgets& newWidgets, std::optional<int> preselected, bool keepSelection) {
  bind(newWidgets);
  if (!getElement(preselected)) preselected = plan.getCurrentProcedure()->getLocationChartIndex();
  const IChartElement* element = getElement(preselected);
  if (keepSelection) offers.carrySelectionTo(preselected);
  if (widgets.name) {
    const bool hasName = element && element->getSearchNameCount() > 0;
    const std::string text = hasName ? element->getSearchName(0) : "Location identifier/name";
    widgets.name->setText(convertUtf8ToWString(text).c_str());
    widgets.name->setID(DESTINATION_EDIT);
  }
  enableChoiceOfElement(true);
  if (element) updateResults(preselected);
}

void SearchBoxHandler::bind(const Widgets& newWidgets) {
  widgets = newWidgets;
  std::vector<engine::Ref<IGUIElement>> kept;
  for (IGUIElement* widget : std::initializer_list<IGUIElement*>{
           widgets.name, widgets.results, widgets.distanceAndBearing, widgets.currentPosition, widgets.recent,
           widgets.nearest, widgets.directAfterCurrent, widgets.directShortest})
    kept.push_back(engine::Ref<IGUIElement>::share(widget));
  keptWidgets = std::move(kept);
  offers.bind(widgets.procedures);
  results.clear();
  if (widgets.results) widgets.results->clear();
  if (widgets.currentPosition) widgets.currentPosition->setChecked(false);
  showDistanceAndBearing(nullptr);
}

void SearchBoxHandler::enableChoiceOfElement(bool isEnabled) {
  for (IGUIElement* widget : std::initializer_list<IGUIElement*>{
           widgets.name, widgets.results, widgets.directAfterCurrent, widgets.directShortest})
    if (widget) widget->setEnabled(isEnabled);
  if (isEnabled) focusAndSelectAll(context.getIrrlichtDevice(), widgets.name);
}

// ---- events ----

bool SearchBoxHandler::processEvent(const irr::SEvent& event) {
  if (event.EventType != irr::EET_GUI_EVENT || !event.GUIEvent.Caller) return false;
  const IGUIElement* caller = event.GUIEvent.Caller;
  const irr::gui::EGUI_EVENT_TYPE type = event.GUIEvent.EventType;
  if (type == irr::gui::EGET_EDITBOX_CHANGED && caller == widgets.name) updateResults();
  if (type == irr::gui::EGET_LISTBOX_CHANGED && caller == widgets.results) updateOffers();
  if (type == irr::gui::EGET_CHECKBOX_CHANGED && caller == widgets.currentPosition) {
    enableChoiceOfElement(!isAtCurrentPosition());
    updateOffers();
  }
  return type == irr::gui::EGET_BUTTON_CLICKED && processClick(caller);
}

bool SearchBoxHandler::processClick(const IGUIElement* button) {
  if (button == widgets.recent) search(recentQuery);
  if (button == widgets.nearest) search(nearestQuery);
  const bool isDirect = button == widgets.directAfterCurrent || button == widgets.directShortest;
  const std::optional<int> target = getSelectedChartElement();
  if (!isDirect || !getElement(target)) return false;
  if (button == widgets.directAfterCurrent)
    plan.addProcedureAfterCurrent(plan.createDirectTo(*target));
  else
    plan.insertShortest(plan.createDirectTo(*target));
  plan.calculateCourseList();
  return true;
}

void SearchBoxHandler::finish() {
  if (const std::optional<int> index = getSelectedChartElement(); getElement(index)) recent.add(*index);
}

// ---- elements ----

void SearchBoxHandler::search(const wchar_t* query) {
  if (widgets.name) widgets.name->setText(query);
  updateResults();
}

void SearchBoxHandler::updateResults(std::optional<int> only) {
  if (!widgets.name || !widgets.results || !*widgets.name->getText()) return;
  results = find(widgets.name->getText(), only);
  widgets.results->clear();
  for (const SearchResult& result : results)
    widgets.results->addItem(convertUtf8ToWString(result.label).c_str());
  if (!results.empty()) widgets.results->setSelected(0);
  updateOffers();
}

std::vector<SearchResult> SearchBoxHandler::find(const std::wstring& query, std::optional<int> only) const {
  IChart* chart = context.getChart();
  if (!chart) return {};
  const ChartSearch search(*chart, context.getUnitConverter(), context.getSensorManager().getPosition());
  if (only) return search.describe({&*only, 1});
  if (query == recentQuery) return search.describe(recent.list());
  if (query == nearestQuery) return search.findNearestAirports();
  return search.findByName(query);
}

std::optional<int> SearchBoxHandler::getSelectedChartElement() const {
  const int row = widgets.results ? widgets.results->getSelected() : -1;
  return row >= 0 && row < std::ssize(results) ? std::optional(results[row].index) : std::nullopt;
}

const IChartElement* SearchBoxHandler::getElement(std::optional<int> index) const {
  IChart* chart = context.getChart();
  return chart && index ? chart->getChartElement(*index) : nullptr;
}

// ---- procedures ----

void SearchBoxHandler::updateOffers() {
  const std::optional<int> index = isAtCurrentPosition() ? std::nullopt : getSelectedChartElement();
  const IChartElement* element = getElement(index);
  showDistanceAndBearing(element);
  if (element || isAtCurrentPosition())
    offers.show(element, index);
  else
    offers.clear();
}

void SearchBoxHandler::showDistanceAndBearing(const IChartElement* element) const {
  if (!widgets.distanceAndBearing) return;
  std::string distance = "n/A", bearing = "n/A";
  if (const std::optional<ChartPosition> own = context.getSensorManager().getPosition(); own && element) {
    distance = roundToString(calcDistance(*own, element->getPosition()) / units::metresPerNauticalMile, 1);
    bearing = std::to_string(std::lround(calcBearing(*own, element->getPosition())));
  }
  const std::string text = "Distance [NM]: " + distance + "\nBearing [\u00B0]: " + bearing;
  widgets.distanceAndBearing->setText(convertUtf8ToWString(text).c_str());
}

void SearchBoxHandler::renderPreview(const irr::core::recti& place) const {
  const ProcedureOffer* offer = getSelectedProcedure();
  if (offer && !isAtCurrentPosition()) offer->factory->renderPreview(*offer, place);
}
