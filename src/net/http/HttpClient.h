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
  std::optional<std::string> json = std::nullopt;  // is posted; without it the page is fetched
};

struct HttpReply {
  bool isOk() const { return failure.empty() && status == 200; }

  std::string
      failure;  // why no whole reply has come, else empty. Never holds the address, which may be secret.
  int status = 0;
  std::string body;
};

// Asks web servers by HTTP or HTTPS, and waits for them: never on the main thread, and one thread at a time.
// A server's certificate and name are verified. Connections are kept for the next requests.
class HttpClient {
 public:
  // A transfer fails when it has all but stalled for that long.
  explicit HttpClient(std::chrono::seconds patience = std::chrono::seconds(30));
  ~HttpClient();

  // All at once; the replies stand in the order of the requests. A stop ends the wait at once, and what
  // hasn't come by then has failed.
  std::vector<HttpReply> fetch(std::span<const HttpRequest> requests, const std::stop_token& stop);
  HttpReply fetch(const HttpRequest& request, const std::stop_token& stop) {
    return std::move(fetch({&request, 1}, stop).front());
  }

 private:
  struct Handles;

  std::chrono::seconds patience;
  std::unique_ptr<Handles> handles;  // made at the first request
};
