#pragma once

#include <atomic>
#include <functional>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

// A web server on a free port of 127.0.0.1 that answers as the test says, also badly.
class WebServer {
 public:
  struct Request {
    std::string path, head, body;
  };
  struct Reply {
    enum Manner { WHOLE, BREAKS_OFF, STALLS };
    int status = 200;
    std::string body;
    Manner manner = WHOLE;
  };

  // The function is called on the server's threads, one call at a time.
  explicit WebServer(std::function<Reply(const Request&)> answer);
  ~WebServer();

  // "http://127.0.0.1:port"
  const std::string& getAddress() const { return address; }
  std::vector<Request> getRequests() const;
  int getConnectionCount() const { return connectionCount; }

 private:
  void acceptAll();
  void serve(int connection);
  Reply record(const Request& request);

  std::function<Reply(const Request&)> answer;
  int listener;
  std::string address;
  std::atomic<int> connectionCount = 0;
  mutable std::mutex requestsLock;
  std::vector<Request> requests;
  std::vector<int> connections;
  std::vector<std::thread> servers;
  std::thread acceptor;
};
