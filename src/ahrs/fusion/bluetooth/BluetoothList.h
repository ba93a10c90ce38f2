#pragma once

#include <optional>
#include <vector>

#include "ahrs/fusion/bluetooth/ReceiverChoice.h"
#include "engine/Engine.h"

class ISensorContext;

// The Bluetooth devices in a dialog's list box. What goes wrong is told in a message box.
class BluetoothList {
 public:
  // The box must outlive it.
  BluetoothList(ISensorContext& context, irr::gui::IGUIListBox* box);

  // Reads the file of `ReceiverChoice`, and lists the device that it remembers.
  ReceiverChoice::Mode loadChoice();
  void runBluetoothDiscovery();
  // The selected device, when it answers.
  std::optional<BluetoothDevice> connectToSelected();
  // Writes that file. Without a device, the remembered one stays.
  void storeChoice(ReceiverChoice::Mode mode, const std::optional<BluetoothDevice>& device);

 private:
  void showDevices();
  void tell(const std::wstring& text);

  ISensorContext& context;
  irr::gui::IGUIListBox* box;
  std::vector<BluetoothDevice> devices;
  ReceiverChoice config;
};
