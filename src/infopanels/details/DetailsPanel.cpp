/*
 * Decides which chart element is shown and refreshes a DetailsView only where something has
 * changed. Events and notifications write to the choice, the ending or the two stale marks;
 * OnProcedureChanged turns the choice into shownIndex. The next render then brings the view up to
 * date, so nothing here touches the view's content outside render.
 */
#include "infopanels/details/DetailsPanel.h"

#include <utility>

#include "chart/IChart.h"
#include "core/IMessages.h"
#include "gui/EventChecks.h"
#include "planning/IPlanningContext.h"
#include "procedures/ProcedureManager.h"
#include "weather/FISDataManager.h"
#include "weather/ReportPages.h"

DetailsPanel::DetailsPanel(IPlanningContext* context, irr::gui::IGUIElement* window)
    : context(*context), window(window) {
  OnProcedureChanged();
}

const IChartElement* DetailsPanel::getShownElement() const {
  IChart* chart = context.getChart();
  return chart && shownIndex ? chart->getChartElement(*shownIndex) : nullptr;
}

void DetailsPanel::setChartElement(int index) {
  choice = {.followsDestination = false, .index = index};
  OnProcedureChanged();
}

void DetailsPanel::OnProcedureChanged() {
  const std::optional<int> index =
      choice.followsDestination ? context.getProcedureManager().getCurrentProcedure()->getLocationChartIndex()
                                : choice.index;
  // With |= a mark that no frame has used yet survives. If the index goes from 5 to 7 and a second
  // call finds 7 again, the element still counts as stale.
  isElementStale |= std::exchange(shownIndex, index) != index;
  weatherMinute.reset();
}

// The same index may name another element now.
void DetailsPanel::OnChartChanged() {
  choice = {};
  isElementStale = true;
  OnProcedureChanged();
}

void DetailsPanel::OnHideGUI() {
  if (view && !window) view->setVisible(false);
}

std::string DetailsPanel::describeWeather() const {
  const StationReports* station =
      getShownElement() ? context.getWeather().getStationReports(*shownIndex) : nullptr;
  return describeReports(station, context.getUnitConverter());
}

void DetailsPanel::render(irr::core::recti viewport) {
  // A view is laid out for one place, so another viewport needs a new one. It starts empty, hence
  // both marks are set again.
  if (!view || view->getPlace() != viewport) {
    view.emplace(context, viewport, window);
    isElementStale = true;
    weatherMinute.reset();
  }
  if (std::exchange(isElementStale, false)) view->showElement(getShownElement());
  const std::int64_t minute = getEpochSecs() / 60;
  // The text is made anew once a minute: seconds 120 to 179 all give minute 2, and 180 gives 3. A
  // reset weatherMinute equals no minute, so it forces a refresh.
  if (std::exchange(weatherMinute, minute) != minute) view->showWeather(describeWeather());
  view->setVisible(true);
  view->drawBackground(getShownElement());
}

bool DetailsPanel::processEvent(const irr::SEvent& event) {
  // Before the first render there are no buttons to compare with. True leaves the event to others,
  // and false says that it was used.
  if (!view) return true;
  if (isClickOn(view->labelButton, event))
    chooseElement();
  else if (isClickOn(view->mapsButton, event))
    openWebMap();
  else if (isClickOn(view->helpButton, event))
    context.showManual("Details.hti");
  else if (window && (isClickOn(view->okButton, event) || isBackKey(event)))
    ending = CLOSED;
  else if (window && isClickOn(view->procedureButton, event))
    ending = TO_PROCEDURE;
  else
    return true;
  return false;
}

void DetailsPanel::chooseElement() {
  // The chooser starts from the index shown, which is the destination's while that is followed.
  // Cancelling returns nothing, and value_or then keeps the old choice.
  choice = ElementChooser(context, {choice.followsDestination, shownIndex}, window != nullptr)
               .choose()
               .value_or(choice);
  OnProcedureChanged();
}

void DetailsPanel::openWebMap() {
  constexpr int milliseconds = 5000;
  context.getMessages().setMessage(this, std::wstring(L"Going to maps..."), IMessages::MC_GREY, milliseconds);
  if (const IChartElement* element = getShownElement()) context.openWebMap(element->getPosition());
}
