#pragma once

#include <string>

// Where the sensor unit is.
struct UnitAddress {
  struct Ports {
    int commands;  // the unit's, for TCP
    int data;      // ours, for UDP
  };

  std::string host = "192.168.3.1";  // in its own Wi-Fi; in another one it announces itself
  int discoveryPort = 27815;
  Ports sensors{8639, 5327}, radios{18723, 47352};
};
