#include "sensors/udp/UDPSensorFactory.h"

#include <utility>

#include "core/ini/IniFile.h"
#include "core/math/Port.h"
#include "core/text/Strings.h"
#include "dialogs/editor/EditSection.h"
#include "sensors/ISensorContext.h"
#include "sensors/udp/OpenSocket.h"
#include "sensors/udp/UDPSensor.h"

void UDPSensorFactory::loadSetupFromIni(IniFile* config, const std::string& section) {
  ipv6 = convertStringTo<int>(config->get(section, "ipv6"));
  bindPort = convertStringTo<int>(config->get(section, "bindPort"));
  bufferSize = convertStringTo<int>(config->get(section, "bufferSize"));
  // Not added to the section when it isn't there: an empty one would hide the form's standard value.
  const std::string& stored = std::as_const(*config).get(section, "timeOut");
  timeOut = stored.empty() ? standardTimeOut : convertStringTo<int>(stored);
}

bool UDPSensorFactory::setup(IniFile* config, const std::string& section) {
  return editSection(&context, config, section,
                     L"ipv6,Use IPv6,0,BOOLEAN;"
                     L"bindPort,Bind to port:,1991,PORT;"
                     L"bufferSize,Buffer Size:,1048576,INT;"
                     L"timeOut,Timeout (milliseconds):,2500,INT;",
                     "Forwarding.hti");
}

std::unique_ptr<ISensor> UDPSensorFactory::Create() {
  const auto prepare = [this](Socket& socket) {
    if (!isPort(bindPort) || !socket.bind(bindPort)) return false;
    socket.setBufferSize(bufferSize, bufferSize);
    if (ipv6) socket.addIpv6MulticastMembership("FF02::2");
    return true;
  };
  const std::string failure = "Sensor data can't be received: port " + std::to_string(bindPort) +
                              (isPort(bindPort) ? " is in use." : " doesn't exist.");
  IMessages& messages = context.getMessages();
  return std::make_unique<UDPSensor>(openSocket(messages, this, ipv6, prepare, failure), bindPort, timeOut,
                                     messages);
}
