#pragma once

#include <optional>
#include <string>

#include "ahrs/fusion/bluetooth/BluetoothDevice.h"

// The pilot's choice of a GNSS receiver, as its file keeps it.
struct ReceiverChoice {
  enum Mode { INTERNAL = 0, BLUETOOTH = 1, NEITHER = 2 };
  static constexpr const char* file = "data/extSensorConfig.ini";

  static ReceiverChoice load(const std::string& path);
  // The file's other keys stay. False when it can't be read or written.
  bool save(const std::string& path) const;

  Mode mode = INTERNAL;
  BluetoothDevice device;  // without a name where there is none
};
