#include "ahrs/fusion/bluetooth/ConnectionDialog.h"

#include "sensors/ISensorContext.h"

using irr::gui::IGUICheckBox;

ConnectionDialog::ConnectionDialog(ISensorContext& context)
    : LayoutDialog(context, "gpschoose", IN_ITS_SHAPE), list(context, get<irr::gui::IGUIListBox>("btList")) {
  choose(list.initFromExtConfig() == ExtSensorConfig::BLUETOOTH ? "btCheck" : "intCheck");
  onClick("discoveryBut", [this] { list.runBluetoothDiscovery(); });
  onClick("okBut", "greenNormal", [this] { accept(); });
  setBackButton("okBut");
  gui->setFocus(get("okBut"));
}

void ConnectionDialog::choose(const char* checkBox) {
  get<IGUICheckBox>(checkBox)->setChecked(true);
  getForm().Update({get(checkBox), nullptr, irr::gui::EGET_CHECKBOX_CHANGED});
}

void ConnectionDialog::accept() {
  const ExtSensorConfig::Mode mode = get<IGUICheckBox>("intCheck")->isChecked()  ? ExtSensorConfig::INTERNAL
                                     : get<IGUICheckBox>("btCheck")->isChecked() ? ExtSensorConfig::BLUETOOTH
                                                                                 : ExtSensorConfig::NEITHER;
  if (mode == ExtSensorConfig::BLUETOOTH && !(device = list.runBTConnectionCheck())) return;
  list.storeExtConfig(mode, device);
  close();
}
