/*
 * Lets the pilot tick a receiver and stores the choice. For a Bluetooth receiver, `accept` first
 * makes a trial connection; if that fails, the dialog stays open and nothing is stored.
 */
#include "ahrs/fusion/bluetooth/ConnectionDialog.h"

#include "sensors/ISensorContext.h"

using irr::gui::IGUICheckBox;

ConnectionDialog::ConnectionDialog(ISensorContext& context)
    : LayoutDialog(context, "gpschoose", IN_ITS_SHAPE), list(context, get<irr::gui::IGUIListBox>("btList")) {
  choose(list.loadChoice() == ReceiverChoice::BLUETOOTH ? "btCheck" : "intCheck");
  onClick("discoveryBut", [this] { list.runBluetoothDiscovery(); });
  onClick("okBut", "greenNormal", [this] { accept(); });
  setBackButton("okBut");
  gui->setFocus(get("okBut"));
}

void ConnectionDialog::choose(const char* checkBox) {
  get<IGUICheckBox>(checkBox)->setChecked(true);
  // In Irrlicht `setChecked` sends no event, so the form is given one by hand and can react as it
  // would to a click.
  getForm().Update({get(checkBox), nullptr, irr::gui::EGET_CHECKBOX_CHANGED});
}

void ConnectionDialog::accept() {
  const ReceiverChoice::Mode mode = get<IGUICheckBox>("intCheck")->isChecked()  ? ReceiverChoice::INTERNAL
                                    : get<IGUICheckBox>("btCheck")->isChecked() ? ReceiverChoice::BLUETOOTH
                                                                                : ReceiverChoice::NEITHER;
  if (mode == ReceiverChoice::BLUETOOTH && !(device = list.connectToSelected())) return;
  list.storeChoice(mode, device);
  close();
}
