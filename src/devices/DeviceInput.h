// What all sensors that listen to a device need.
#pragma once

#include <memory>

#include "core/math/Matrix3x3.h"

class OwnedMessage;
class Socket;

// Binds the socket, which may be null, to the port. Returns null when that fails, and tells the pilot.
std::unique_ptr<Socket> listenAtPort(std::unique_ptr<Socket> socket, int port, bool reusePort,
                                     OwnedMessage& failure);

// The attitude of these angles in degrees, as a pilot counts them: the nose up and the right wing down are
// positive.
Matrix3x3 createAttitude(double heading, double pitch, double roll);
