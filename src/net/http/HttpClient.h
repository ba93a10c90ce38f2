#pragma once

#include <chrono>
#include <memory>
#include <optional>
#include <span>
#include <stop_token>
#include <string>
#include <vector>

struct HttpRequest {
  std::string url;
  std::optional<std::string> json = std::nullopt;  // the text to post; without one the page is fetched
};

struct HttpReply {
  bool isOk() const { return failure.empty() && status == 200; }

  // Why no whole reply has come; empty when one has. Never holds the address, which may be secret.
  std::string failure;
  int status = 0;
  std::string body;
};

// Sends requests to web servers by HTTP or HTTPS, and waits for the replies: so never use it on the main
// thread. For one thread at a time. A server's certificate and name are verified. Connections are kept for
// later requests.
class HttpClient {
 public:
  // A transfer fails when it has received almost nothing for that long.
  explicit HttpClient(std::chrono::seconds patience = std::chrono::seconds(30));
  ~HttpClient();

  // Sends all requests at once. The replies have the order of the requests. A stop ends the wait at once: a
  // reply that hasn't come by then is a failure.
  std::vector<HttpReply> fetch(std::span<const HttpRequest> requests, const std::stop_token& stop);
  HttpReply fetch(const HttpRequest& request, const std::stop_token& stop) {
    return std::move(fetch({&request, 1}, stop).front());
  }

 private:
  struct Handles;

  std::chrono::seconds patience;
  std::unique_ptr<Handles> handles;  // made at the first request
};
