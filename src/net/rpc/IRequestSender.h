#pragma once

#include "net/http/HttpClient.h"

// Sends a text to a server, which answers with a text.
class IRequestSender {
 public:
  virtual ~IRequestSender() = default;
  // Waits for the reply, or until a stop is requested.
  virtual HttpReply send(const std::string& request, const std::stop_token& stop) = 0;
};
