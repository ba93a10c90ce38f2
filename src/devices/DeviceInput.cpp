#include "devices/DeviceInput.h"

#include "core/math/Angles.h"
#include "devices/OwnedMessage.h"
#include "gui/ICommonAppContext.h"
#include "gui/windows/CMBox.h"
#include "net/RS232.h"
#include "net/Socket.h"

std::unique_ptr<Socket> listenAtPort(std::unique_ptr<Socket> socket, int port, bool reusePort,
                                     OwnedMessage& failure) {
  if (socket && socket->bind(port, reusePort)) return socket;
  constexpr int readingMilliseconds = 40000;
  failure.show(L"Sensor data can't be received: port " + std::to_wstring(port) + L" is in use.",
               IMessages::MC_RED, readingMilliseconds);
  return nullptr;
}

std::unique_ptr<RS232> openSerialLine(ICommonAppContext& context, const std::string& device, int baudRate) {
  auto line = std::make_unique<RS232>();
  if (line->open(baudRate, device)) return line;
  new CMBox(context.getIrrlichtDevice(), L"Error while opening the device node.");
  return nullptr;
}

Matrix3x3 createAttitude(double heading, double pitch, double roll) {
  return createYawMatrix(heading / degreesPerRadian) * createPitchMatrix(-pitch / degreesPerRadian) *
         createRollMatrix(-roll / degreesPerRadian);
}
