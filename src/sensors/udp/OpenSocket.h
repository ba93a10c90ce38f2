#pragma once

#include <functional>
#include <memory>
#include <string>

#include "net/Socket.h"

class IMessages;

// A socket that passed `prepare`, or null. The pilot is told that it needs a network, in a message whose
// owner is the socket, or gets the failure's text.
std::unique_ptr<Socket> openSocket(IMessages& messages, void* owner, bool ipv6,
                                   const std::function<bool(Socket&)>& prepare, const std::string& failure);
