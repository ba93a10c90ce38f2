#pragma once

#include <functional>
#include <memory>
#include <string>

#include "net/Socket.h"

class IMessages;

// Makes a UDP socket and hands it to `prepare`. Null when either fails: the pilot then reads `failure` in a
// message of `owner`. Else he is told that a network is needed, in a message that belongs to the socket.
std::unique_ptr<Socket> openSocket(IMessages& messages, void* owner, bool ipv6,
                                   const std::function<bool(Socket&)>& prepare, const std::string& failure);
