// Bluetooth, as far as this system has it: nothing is found, and nothing answers.
#pragma once

#include <vector>

#include "ahrs/fusion/bluetooth/BluetoothDevice.h"
#include "ahrs/fusion/bluetooth/IComSocket.h"

class RFCommSocket : public IComSocket {
 public:
  bool connectSocket(const std::string&) override { return false; }
  int send(std::span<const char>) override { return 0; }
  int recv(std::span<char>) override { return 0; }
  int getAvailableBytes() override { return 0; }
  void closeSocket() override {}
};

enum class DiscoveryResult { DONE, NO_BLUETOOTH, FAILED };

// Adds the serial devices within reach.
inline DiscoveryResult discoverBluetoothDevices(std::vector<BluetoothDevice>& /*devices*/) {
  return DiscoveryResult::NO_BLUETOOTH;
}
