/*
 * Binds a device's socket, and turns its angles into a rotation matrix.
 */
#include "devices/DeviceInput.h"

#include "core/math/Angles.h"
#include "devices/OwnedMessage.h"
#include "net/Socket.h"

std::unique_ptr<Socket> listenAtPort(std::unique_ptr<Socket> socket, int port, bool reusePort,
                                     OwnedMessage& failure) {
  // The socket is owned here, so one that can't be bound is destroyed on return.
  if (socket && socket->bind(port, reusePort)) return socket;
  constexpr int readingMilliseconds = 40000;
  failure.show(L"Sensor data can't be received: port " + std::to_wstring(port) + L" is in use.",
               IMessages::MC_RED, readingMilliseconds);
  return nullptr;
}

Matrix3x3 createAttitude(double heading, double pitch, double roll) {
  // Rotations don't commute, so the order of the factors matters: roll, pitch and yaw can't be
  // swapped.
  return createYawMatrix(heading / degreesPerRadian) * createPitchMatrix(-pitch / degreesPerRadian) *
         createRollMatrix(-roll / degreesPerRadian);
}
