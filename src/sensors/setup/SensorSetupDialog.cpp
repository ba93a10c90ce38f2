/*
 * Runs the sensor setup as a modal window on top of `SensorSetup`. A click reaches `processEvent`,
 * which looks the button up in `actions`; the action changes the configuration at once, and the
 * window then shows what is stored there. Rows serve as numbers throughout: a row of `kinds` is a
 * factory's index, one of `sensors` or `supplier` a sensor's number, one of `types` the value of
 * its type. So the lists must be filled in just these orders, with nothing sorted or left out.
 */
#include "sensors/setup/SensorSetupDialog.h"

#include <algorithm>
#include <utility>

#include "core/text/Strings.h"
#include "gui/EarlyTaps.h"
#include "gui/EngineHelpers.h"
#include "gui/EventChecks.h"
#include "gui/ICommonAppContext.h"
#include "gui/skin/Skin.h"
#include "gui/windows/ComboBoxList.h"
#include "gui/windows/MessageBox.h"
#include "gui/windows/PlainWindow.h"
#include "gui/windows/ReadLayout.h"
#include "sensors/data/SensorDataTypes.h"

using irr::core::recti;
using irr::gui::IGUIElement;

bool editSensorSetup(ICommonAppContext& context, IniFile& config, const SensorFactories& factories) {
  SensorSetup setup(config, factories);
  SensorSetupDialog::View view = SensorSetupDialog::SIMPLE;
  while (true) {
    // `setup` and `view` live outside the loop: after a resize, a new dialog of the right size
    // shows the same sensors in the same view.
    SensorSetupDialog dialog(context, setup, factories, view);
    const ModalLoop::End end = dialog.run();
    // The changes are in `config` already. When the pilot cancels, this only returns false, and
    // undoing them is left to the caller.
    if (end != ModalLoop::SCREEN_RESIZED) return end == ModalLoop::CLOSED && dialog.isAccepted();
  }
}

static std::unique_ptr<LayoutForm> createForm(ICommonAppContext& context, IGUIElement* window) {
  IniFile layout = readLayout(context, "sensorsetup");
  return std::make_unique<LayoutForm>(context.getIrrlichtDevice()->getGUIEnvironment(), &layout,
                                      getScreenArea(context), window, false);
}

// Members are initialised in the order of their declaration, which matters here: the form needs
// the window, and `get` needs the form.
SensorSetupDialog::SensorSetupDialog(ICommonAppContext& context, SensorSetup& setup,
                                     const SensorFactories& factories, View& view)
    : context(context),
      gui(context.getIrrlichtDevice()->getGUIEnvironment()),
      setup(setup),
      view(view),
      window(gui, addPlainWindow(gui, getScreenArea(context), true)),
      form(createForm(context, window.get())),
      kinds(get<irr::gui::IGUIListBox>("lsens")),
      sensors(get<irr::gui::IGUIListBox>("lacsens")),
      types(get<irr::gui::IGUIListBox>("lsensdata")),
      supplier(get<irr::gui::IGUIComboBox>("cdefsens")) {
  prepareElements();
  assignButtons();
  listKinds(factories);
  for (const ISensorData::Type type : getAllSensorDataTypes())
    types->addItem(convertStringToWString(getSensorDataName(type)).c_str());
  // Must precede `showSensors`, which looks up the supplier of the selected type.
  types->setSelected(0);
  showSensors(setup.getSensorCount() - 1);
  showView();
  gui->setFocus(window.get());
}

void SensorSetupDialog::prepareElements() {
  const int rowHeight = std::max(form->getElement("bok")->getRelativePosition().getHeight(),
                                 context.getRecommendedButtonHeight());
  for (irr::gui::IGUIListBox* list : {kinds, sensors, types}) list->setItemHeight(rowHeight);
  setItemHeight(gui, supplier, rowHeight);
  // The IDs hold styles of the skin, so they can't tell the buttons apart; `actions` goes by the
  // elements' addresses instead.
  form->getElement("bcancel")->setID(context.getSkin().getButtonStyle("redNormal"));
  form->getElement("bremove")->setID(context.getSkin().getButtonStyle("redNormal"));
  form->getElement("bok")->setID(context.getSkin().getButtonStyle("greenNormal"));
}

void SensorSetupDialog::listKinds(const SensorFactories& factories) {
  const ISensorFactory* used = setup.getSensorFactory(setup.findUsedSensor());
  for (const auto& factory : factories) {
    const int row = int(kinds->addItem(convertUtf8ToWString(factory->getName()).c_str()));
    // The first kind stays selected unless the used one turns up, so there is a selection whenever
    // there are factories.
    if (row == 0 || factory.get() == used) kinds->setSelected(row);
  }
}

// ---- what is shown ----

void SensorSetupDialog::showView() {
  // Null when no sensor or several supply the data. The simple view then has nothing to edit, and
  // its text points to the advanced one.
  const ISensorFactory* used = setup.getSensorFactory(setup.findUsedSensor());
  const bool isSimple = view == SIMPLE;
  for (const char* id : {"badd", "tacsens", "lacsens", "bremove", "bedit", "bsetall", "tsensdata",
                         "lsensdata", "tdefsens", "cdefsens"})
    form->getElement(id)->setVisible(!isSimple);
  for (const char* id : {"beuse", "teactSens", "beadvanced"}) form->getElement(id)->setVisible(isSimple);
  form->getElement("beedit")->setVisible(isSimple && used);
  const std::wstring source = used ? convertUtf8ToWString(used->getName()) : L"see Advanced Setup";
  form->getElement("teactSens")->setText((L"Actual Sensor Data Source:\n" + source).c_str());
}

void SensorSetupDialog::showSensors(int selected) {
  sensors->clear();
  supplier->clear();
  for (int sensor = 0; sensor < setup.getSensorCount(); ++sensor) {
    const std::wstring name = convertUtf8ToWString(setup.getSensorName(sensor));
    sensors->addItem(name.c_str());
    supplier->addItem(name.c_str());
  }
  sensors->setSelected(selected);
  enableButtons();
  showDefault();
}

void SensorSetupDialog::showDefault() {
  supplier->setSelected(setup.getDefaultSensor(ISensorData::Type(types->getSelected())));
}

void SensorSetupDialog::enableButtons() {
  // Row 0, the null sensor, can't be removed. A sensor of unknown kind can, but not edited, as it
  // has no factory.
  form->getElement("bremove")->setEnabled(sensors->getSelected() > 0);
  form->getElement("bedit")->setEnabled(setup.getSensorFactory(sensors->getSelected()));
}

// ---- what the pilot does ----

void SensorSetupDialog::assignButtons() {
  onClick("bcancel", [this] { close(false); });
  onClick("bok", [this] { close(true); });
  onClick("bhelp", [this] { context.showManual("CustomSensorSetup.hti"); });
  // Setting the view is enough here, since `processEvent` calls `showView` after each action.
  onClick("beadvanced", [this] { view = ADVANCED; });
  onClick("beuse", [this] { useOnly(); });
  onClick("beedit", [this] { setup.edit(setup.findUsedSensor()); });
  onClick("badd", [this] { add(); });
  onClick("bedit", [this] { setup.edit(sensors->getSelected()); });
  onClick("bremove", [this] { remove(); });
  onClick("bsetall", [this] {
    setup.setAllPossibleDefaults(sensors->getSelected());
    // The selected type may be among those that have just changed their supplier.
    showDefault();
  });
}

void SensorSetupDialog::onClick(const std::string& button, std::function<void()> action) {
  actions[form->getElement(button)] = std::move(action);
}

void SensorSetupDialog::processEvent(const irr::SEvent& event) {
  if (isBackKey(event)) close(false);
  if (event.EventType != irr::EET_GUI_EVENT) return;

  const irr::SEvent::SGUIEvent& notice = event.GUIEvent;
  if (notice.EventType == irr::gui::EGET_BUTTON_CLICKED && actions.contains(notice.Caller)) {
    actions.at(notice.Caller)();
    // The action may have changed the view or the sensor that supplies everything.
    showView();
    EarlyTaps::tell(gui);
  }
  const bool isListTouched = notice.EventType == irr::gui::EGET_LISTBOX_CHANGED ||
                             notice.EventType == irr::gui::EGET_LISTBOX_SELECTED_AGAIN;
  if (isListTouched && notice.Caller == sensors) enableButtons();
  if (isListTouched && notice.Caller == types) showDefault();
  if (notice.EventType == irr::gui::EGET_COMBO_BOX_CHANGED && notice.Caller == supplier) chooseDefault();
}

void SensorSetupDialog::useOnly() {
  if (kinds->getSelected() < 0) return;
  // Only the null sensor and the new one are left, so the new one is number 1.
  if (setup.useOnly(kinds->getSelected())) showSensors(1);
}

void SensorSetupDialog::add() {
  if (kinds->getSelected() < 0) return;
  if (setup.add(kinds->getSelected())) showSensors(setup.getSensorCount() - 1);
}

void SensorSetupDialog::remove() {
  const int removed = sensors->getSelected();
  setup.remove(removed);
  // Selects the sensor that moved up into the gap. If the last of three was removed, the count
  // drops to 3 and row 2 is selected.
  showSensors(std::min(removed, setup.getSensorCount() - 1));
}

void SensorSetupDialog::chooseDefault() {
  if (setup.setDefaultSensor(ISensorData::Type(types->getSelected()), supplier->getSelected())) return;
  // The refusal has made the null sensor the default, so the box must show that in place of the
  // pilot's choice.
  showDefault();
  new MessageBox(context.getIrrlichtDevice(), L"Data Type not supported by selected sensor.");
}

// Only hides the window. Its elements must live on, since `processEvent` still calls `showView`
// after the button's action.
void SensorSetupDialog::close(bool isAccepted) {
  accepted = isAccepted;
  window->setVisible(false);
}
