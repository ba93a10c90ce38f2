#pragma once

#include "net/http/HttpClient.h"

// The way to a server that answers a text with a text.
class IRequestSender {
 public:
  virtual ~IRequestSender() = default;
  // Waits for the reply, but not beyond a stop.
  virtual HttpReply send(const std::string& request, const std::stop_token& stop) = 0;
};
