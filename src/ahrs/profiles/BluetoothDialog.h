/*
 * Lists Bluetooth devices and waits until the pilot has connected to one or given up. The outcome
 * travels in an optional device, which the OK button fills and ask() reads once run() has ended.
 */
#pragma once

#include "ahrs/fusion/bluetooth/BluetoothList.h"
#include "dialogs/LayoutDialog.h"
#include "sensors/ISensorContext.h"

// Asks for a Bluetooth receiver.
class BluetoothDialog : private LayoutDialog {
 public:
  explicit BluetoothDialog(ISensorContext& context)
      : LayoutDialog(context, "bluetooth", IN_ITS_SHAPE),
        list(context, get<irr::gui::IGUIListBox>("lbtList")),
        mode(list.loadChoice()) {
    onClick("bdiscovery", [this] { list.runBluetoothDiscovery(); });
    onClick("bok", "greenNormal", [this] {
      // A failed connection leaves device empty and the dialog open for another try.
      if ((device = list.connectToSelected())) close();
    });
    onClick("bcancel", "redNormal", [this] { close(); });
    setBackButton("bcancel");
  }

  // True when a receiver was chosen that answers; it is then remembered.
  bool ask() {
    run();
    if (device) list.storeChoice(mode, device);
    return device.has_value();
  }

 private:
  // Must stay declared before mode, whose initializer calls loadChoice() on it.
  BluetoothList list;
  const ReceiverChoice::Mode mode;
  std::optional<BluetoothDevice> device;
};
