#include "sensors/udp/UDPForwarderFactory.h"

#include "core/Logger.h"
#include "core/ini/IniFile.h"
#include "core/math/Port.h"
#include "core/text/Strings.h"
#include "dialogs/editor/EditSection.h"
#include "sensors/ISensorContext.h"
#include "sensors/udp/OpenSocket.h"
#include "sensors/udp/UDPForwarder.h"
#include "sensors/wifi/WifiControl.h"

bool UDPForwarderFactory::setup() {
  IniFile settings;
  return editSection(&context, &settings, "",
                     L"Ipv6,Use IPv6,0,BOOLEAN;"
                     L"Broadcast,Use broadcast address,1,BOOLEAN;"
                     L"TargetAddress,Target address (if no broadcast): ,255.255.255.255,STRING;"
                     L"TargetPort,Target port (what arrives here at this port is left out): ,1991,PORT;",
                     "Forwarding.hti") &&
         loadSetupFromIni(&settings, "");
}

bool UDPForwarderFactory::loadSetupFromIni(IniFile* config, const std::string& section) {
  ipv6 = convertStringTo<int>(config->get(section, "Ipv6"));
  broadcast = convertStringTo<int>(config->get(section, "Broadcast"));
  targetAddress = config->get(section, "TargetAddress");
  targetPort = convertStringTo<int>(config->get(section, "TargetPort"));
  return true;
}

bool UDPForwarderFactory::saveSetupToIni(IniFile* config, const std::string& section) {
  config->set(section, "Ipv6", ipv6 ? "1" : "0");
  config->set(section, "Broadcast", broadcast ? "1" : "0");
  config->set(section, "TargetAddress", targetAddress);
  config->set(section, "TargetPort", convertToString(targetPort));
  return true;
}

std::string UDPForwarderFactory::getFinalTargetAddress() const {
  if (!broadcast) return targetAddress;
  return ipv6 ? "FF02::1" : WifiControl::getIpv4WifiBroadcastAddress();
}

std::unique_ptr<ISensorForwarder> UDPForwarderFactory::Create() {
  const std::string address = getFinalTargetAddress();
  writeLog("finalTargetAddress: " + address + "\n");
  auto socket = openSocket(
      context.getMessages(), this, ipv6,
      [&](Socket& socket) { return isPort(targetPort) && socket.setTarget(address, targetPort); },
      "Sensor data can't be sent to " + address + ".");
  return socket ? std::make_unique<UDPForwarder>(manager, std::move(socket), targetPort) : nullptr;
}
