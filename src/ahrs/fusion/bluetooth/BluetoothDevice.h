/*
 * Pairs a Bluetooth device's name with the address used to connect.
 */
#pragma once

#include <string>

struct BluetoothDevice {
  std::string describe() const { return name + " | " + address; }

  std::string name, address;  // UTF-8
};
