#pragma once

#include "ahrs/fusion/bluetooth/BluetoothList.h"
#include "dialogs/LayoutDialog.h"

// Asks whose fixes count: this computer's, or those of a Bluetooth receiver. Remembers the answer in its
// file.
class ConnectionDialog : public LayoutDialog {
 public:
  explicit ConnectionDialog(ISensorContext& context);
  // The receiver that was chosen, once the dialog is closed. Nothing for the internal one.
  const std::optional<BluetoothDevice>& getDevice() const { return device; }

 private:
  void choose(const char* checkBox);
  void accept();

  BluetoothList list;
  std::optional<BluetoothDevice> device;
};
