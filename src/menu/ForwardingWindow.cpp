/*
 * Lists the running forwarders of sensor data, recordings among them, and lets the pilot add or
 * remove one. The SensorManager owns the forwarders, and a row's number is the forwarder's index
 * there. Adding and removing don't touch the list; update() notices the new count and rebuilds it.
 */
#include "menu/ForwardingWindow.h"

#include "core/text/Strings.h"
#include "dialogs/ChooseFromListDialog.h"
#include "gui/skin/Skin.h"
#include "menu/Menu.h"
#include "menu/MenuPhrases.h"
#include "planning/IPlanningContext.h"
#include "sensors/SensorManager.h"

// The text for the list. It names a recording without its folder, which would push the file's name out of
// sight. That a recording has failed stands in front, where no long name cuts it off.
static std::wstring getCaption(const ISensorForwarder& forwarder) {
  std::string name = forwarder.getName();
  const size_t folder = name.find('/');
  // Cuts from the first slash through the last, keeping the words before the path: "File
  // /logs/day/a.txt" becomes "File a.txt".
  if (folder != name.npos) name.erase(folder, name.rfind('/') + 1 - folder);
  return (forwarder.hasStopped() ? menuPhrase(L"STOPPED") + L" " : L"") + convertUtf8ToWString(name);
}

// Asks for the kind of forwarder. Gives the number of its factory, or -1 when the pilot cancels.
static int chooseKind(IPanelContext& context) {
  const SensorManager& sensors = context.getSensorManager();
  std::vector<ListEntry> entries;
  for (int kind = 0; kind < sensors.getForwarderFactoryCount(); ++kind)
    entries.push_back({convertUtf8ToWString(sensors.getForwarderFactory(kind)->getName())});
  entries.push_back({menuPhrase(L"CANCEL"), context.getSkin().getButtonStyle("redNormal")});
  const int choice = startChooseFromListDialog(&context, menuPhrase(L"FORWARD_WHERE"), entries);
  // The cancel entry has the number of the factories as its index and becomes -1. A negative
  // answer passes through, so callers test for kind >= 0.
  return choice < sensors.getForwarderFactoryCount() ? choice : -1;
}

ForwardingWindow::ForwardingWindow(Menu& menu)
    : FormWindow(menu, menuPhrase(L"FORWARDING"), "forwarding"),
      sensors(menu.getContext().getSensorManager()),
      list(get<irr::gui::IGUIListBox>("forwarders")) {
  list->setItemHeight(menu.getContext().getRecommendedButtonHeight());
  update();
}

// First makes the number of rows right, with blank texts, then writes the captions that differ. So
// a forwarder that stops gets its new caption without a rebuild, and the pilot's mark stays.
void ForwardingWindow::update() {
  const int count = sensors.getSensorForwarderCount();
  if (int(list->getItemCount()) != count) {
    list->clear();
    for (int i = 0; i < count; ++i) list->addItem(L"");
    // Marks the newest forwarder, or nothing when the list is empty, as count - 1 is then -1.
    list->setSelected(count - 1);
  }
  for (int i = 0; i < count; ++i)
    if (const std::wstring caption = getCaption(*sensors.getSensorForwarder(i));
        caption != list->getListItem(i))
      list->setItem(i, caption.c_str(), -1);
  getForm().getElement("remove")->setEnabled(list->getSelected() >= 0);
}

bool ForwardingWindow::processEvent(const irr::SEvent::SGUIEvent& event) {
  if (isClicked("add", event))
    addForwarder();
  else if (isClicked("remove", event))
    askToRemove(list->getSelected());
  else
    return FormWindow::processEvent(event);
  return false;
}

void ForwardingWindow::addForwarder() {
  getWindow()->setVisible(false);
  const int kind = chooseKind(menu.getContext());
  // The kind is tested first, since -1 has no factory. If setup() gives false, nothing is started.
  // There is no early return, so the window is shown again in each case.
  if (kind >= 0 && sensors.getForwarderFactory(kind)->setup()) startForwarder(kind);
  getWindow()->setVisible(true);
}

void ForwardingWindow::startForwarder(int kind) {
  std::unique_ptr<ISensorForwarder> forwarder = sensors.getForwarderFactory(kind)->Create();
  if (!forwarder) return;
  // Must come before the move, which hands the forwarder to the SensorManager and leaves this
  // pointer null.
  forwarder->setPause(false);
  sensors.addSensorForwarder(kind, std::move(forwarder));
}

void ForwardingWindow::askToRemove(int index) {
  // Refers to the SensorManager itself and not to this window's member, and keeps the index by
  // value, so a later change of the mark doesn't alter what is removed.
  menu.ask(menuPhrase(L"REMOVE_FORWARDER"), menuPhrase(L"REMOVE"),
           [&sensors = sensors, index] { sensors.deleteSensorForwarder(index); });
}
