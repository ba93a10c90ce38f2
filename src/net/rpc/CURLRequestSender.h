#pragma once

#include "net/rpc/IRequestSender.h"

// Posts JSON texts to one address. With an empty address each request fails at once.
class CURLRequestSender : public IRequestSender {
 public:
  explicit CURLRequestSender(std::string url, std::chrono::seconds patience = std::chrono::seconds(30))
      : url(std::move(url)), client(patience) {}

  HttpReply send(const std::string& request, const std::stop_token& stop) override {
    if (url.empty()) return {"No server is set", 0, ""};
    return client.fetch({url, request}, stop);
  }

 private:
  std::string url;
  HttpClient client;
};
