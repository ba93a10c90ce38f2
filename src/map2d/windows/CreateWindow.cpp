/*
 * Shows a small window in the middle of the screen where the pilot picks a type of element and one
 * of two places for it. The constructor lays out the controls, fills the list of types and selects
 * the marked position. After that, each event passes through processEvent, which keeps the check
 * boxes, the text and the Create button in step through choosePlace. Its answer is a Wish that
 * holds all that carryOut needs, so carryOut uses no member of the window.
 */
#include "map2d/windows/CreateWindow.h"

#include "chart/IChart.h"
#include "chart/elements/IChartElementFactory.h"
#include "core/math/Angles.h"
#include "core/text/Strings.h"
#include "gui/EngineHelpers.h"
#include "gui/EventChecks.h"
#include "gui/skin/Skin.h"
#include "gui/windows/ComboBoxList.h"
#include "gui/windows/PlainWindow.h"
#include "planning/IPlanningContext.h"
#include "sensors/SensorManager.h"

using irr::core::recti;

// The position text takes three rows; the list, the label, the two check boxes and the two buttons
// take one each. With seven places there are eight gaps down to the last button, 9 rows + 40
// pixels, while the window is 9 rows + 45 pixels high. So 5 pixels stay free at the bottom.
// Another control needs a larger count here.
static constexpr int gap = 5, rowsOfPosition = 3, rows = 6 + rowsOfPosition;

static irr::gui::IGUIWindow* addWindow(IPanelContext& context) {
  const irr::core::vector2di size(3 * context.getRecommendedButtonWidth(),
                                  rows * (context.getRecommendedButtonHeight() + gap));
  const irr::core::vector2di corner = getScreenArea(context).getCenter() - size / 2;
  return addPlainWindow(context.getIrrlichtDevice()->getGUIEnvironment(), {corner, corner + size}, false);
}

CreateWindow::CreateWindow(IPanelContext& context, const ChartPosition& marked)
    : context(context),
      marked(marked),
      window(context.getIrrlichtDevice()->getGUIEnvironment(), addWindow(context)) {
  irr::gui::IGUIEnvironment* gui = context.getIrrlichtDevice()->getGUIEnvironment();
  const int rowHeight = context.getRecommendedButtonHeight();
  int bottom = gap;
  // Each call moves `bottom` down, so the order of the calls below is the order on the screen.
  const auto nextPlace = [&](int height = 1) {
    const int top = bottom + gap;
    bottom = top + height * rowHeight;
    return recti(2 * gap, top, window->getRelativePosition().getWidth() - 2 * gap, bottom);
  };
  const Skin& skin = context.getSkin();
  types = gui->addComboBox(nextPlace(), window.get());
  gui->addStaticText(L"Create at:", nextPlace(), false, true, window.get())
      ->setTextAlignment(irr::gui::EGUIA_UPPERLEFT, irr::gui::EGUIA_LOWERRIGHT);
  atMarked = gui->addCheckBox(false, nextPlace(), window.get(), -1, L"marked position");
  atAircraft = gui->addCheckBox(false, nextPlace(), window.get(), -1, L"current aircraft's position");
  positionText = gui->addStaticText(L"", nextPlace(rowsOfPosition), false, true, window.get());
  createButton = gui->addButton(nextPlace(), window.get(), skin.getButtonStyle("greenNormal"), L"Create");
  closeButton = gui->addButton(nextPlace(), window.get(), skin.getButtonStyle("redNormal"), L"Close");
  setItemHeight(gui, types, rowHeight);
  // The types must be in the list before choosePlace runs, since it enables the Create button only
  // if the list has items.
  addTypes();
  choosePlace(false);
}

// Waypoints come first, since pilots mostly need them in flight.
void CreateWindow::addTypes() {
  IChart* chart = context.getChart();
  // Types without a factory are left out, and without a chart the list stays empty. The type is
  // stored as the item's data because an item's index differs from its type's number.
  const auto add = [&](int type) {
    if (const IChartElementFactory* factory =
            chart ? chart->getChartElementFactory(IChartElement::Type(type)) : nullptr)
      types->addItem(factory->getName().c_str(), type);
  };
  add(IChartElement::WAYPOINT);
  for (int type = 0; type < IChartElement::typeCount; ++type)
    if (type != IChartElement::WAYPOINT) add(type);
}

void CreateWindow::choosePlace(bool isAtAircraft) {
  atMarked->setChecked(!isAtAircraft);
  atAircraft->setChecked(isAtAircraft);
  // The marked position is fixed, but the aircraft's is read anew on each call and may be missing.
  chosen = isAtAircraft ? context.getSensorManager().getPosition() : marked;
  createButton->setEnabled(chosen && types->getItemCount() > 0);
  // Both texts have two lines, so with the heading they fill the three rows of the position text.
  const std::string text = chosen ? roundToString(Angle180(chosen->longitude), 4) + "° E\n" +
                                        roundToString(chosen->latitude, 4) + "° N"
                                  : "n/A\nn/A";
  positionText->setText(convertUtf8ToWString("Position:\n" + text).c_str());
}

std::optional<CreateWindow::Wish> CreateWindow::processEvent(const irr::SEvent& event) {
  // A Wish without a type makes carryOut return at once.
  if (isClickOn(closeButton, event) || isBackKey(event)) return Wish();
  if (isClickOn(createButton, event)) {
    choosePlace(atAircraft->isChecked());  // the aircraft has moved since the choice
    // If the aircraft's position has been lost meanwhile, there is no wish: the window stays open
    // with the Create button disabled.
    if (chosen) return Wish{IChartElement::Type(types->getItemData(types->getSelected())), *chosen};
  }
  if (event.EventType == irr::EET_GUI_EVENT && event.GUIEvent.EventType == irr::gui::EGET_CHECKBOX_CHANGED) {
    // Exactly one box stays checked. Clearing the marked box leaves it unchecked, so this calls
    // choosePlace(true) and the aircraft's box is checked instead.
    if (event.GUIEvent.Caller == atMarked) choosePlace(!atMarked->isChecked());
    if (event.GUIEvent.Caller == atAircraft) choosePlace(atAircraft->isChecked());
  }
  return std::nullopt;
}

void CreateWindow::carryOut(IPlanningContext& context, const Wish& wish) {
  IChart* chart = context.getChart();
  if (!chart || !wish.type) return;
  if (const IChartElementFactory* factory = chart->getChartElementFactory(*wish.type))
    factory->edit(context, context, std::nullopt, wish.position);
}
