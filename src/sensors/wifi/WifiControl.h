#pragma once

#include <string>

class ICommonAppContext;

// The Wi-Fi that sensor data travel over. On Linux the desktop controls it: the program can neither see nor
// switch it, and says so.
class WifiControl {
 public:
  enum Choice { CANCELLED = 0, HOTSPOT_REQUESTED = 1, JOINS_NETWORK = 2 };

  explicit WifiControl(ICommonAppContext& context) : context(context) {}
  virtual ~WifiControl() = default;

  virtual bool isHotspotSupported() const { return false; }
  virtual bool isHotspotEnabled() const { return false; }
  virtual bool setWPAHotspot(const std::string& /*name*/, const std::string& /*key*/) { return false; }
  virtual bool isWifiConnected() const { return false; }
  static std::string getIpv4WifiBroadcastAddress() { return "255.255.255.255"; }
  void gotoWifiSettings();

  // Asks the pilot how he wants to get a network, and waits for his answer.
  Choice setup();

 private:
  ICommonAppContext& context;
};
