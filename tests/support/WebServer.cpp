/*
 * Answers HTTP requests on the loopback interface, with one thread that accepts connections and
 * another for each connection. A request is read whole, recorded, and answered by the test's
 * function; the reply then goes out whole, in half or not at all. Only the accepting thread
 * touches the lists of connections and threads until the destructor has joined it, so they need no
 * lock.
 */
#include "support/WebServer.h"

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <optional>

namespace {

// Gives false when the other side has closed the connection as well as on an error; both end the
// reading.
bool readMore(int connection, std::string& unread) {
  char bytes[4096];
  const ssize_t count = recv(connection, bytes, sizeof bytes, 0);
  if (count > 0) unread.append(bytes, count);
  return count > 0;
}

std::optional<WebServer::Request> readRequest(int connection) {
  std::string text;
  while (text.find("\r\n\r\n") == text.npos)
    if (!readMore(connection, text)) return std::nullopt;
  const std::string head = text.substr(0, text.find("\r\n\r\n") + 4), lengthKey = "Content-Length: ";
  // The path lies between the first two spaces: "GET /a HTTP/1.1" gives "/a". Without a
  // Content-Length the loop below waits for no body.
  const size_t length = head.find(lengthKey), path = head.find(' ') + 1;
  const size_t size = length == head.npos ? 0 : std::stoul(head.substr(length + lengthKey.size()));
  while (text.size() < head.size() + size)
    if (!readMore(connection, text)) return std::nullopt;
  return WebServer::Request{head.substr(path, head.find(' ', path) - path), head, text.substr(head.size())};
}

}  // namespace

WebServer::WebServer(std::function<Reply(const Request&)> answer)
    : answer(std::move(answer)), listener(socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
  sockaddr_in place{};
  place.sin_family = AF_INET;
  place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  socklen_t size = sizeof place;
  bind(listener, reinterpret_cast<sockaddr*>(&place), size);
  listen(listener, SOMAXCONN);
  // Port 0 in the zeroed address lets the system choose a free one, and getsockname tells which.
  // The thread starts last, when the address is complete.
  getsockname(listener, reinterpret_cast<sockaddr*>(&place), &size);
  address = "http://127.0.0.1:" + std::to_string(ntohs(place.sin_port));
  acceptor = std::thread([this] { acceptAll(); });
}

WebServer::~WebServer() {
  // The shutdown makes the waiting accept4 fail, which ends the accepting thread; after its join
  // no connection can be added. Then the connections are shut down to wake their threads from
  // recv. Descriptors are closed only after all joins, so that no thread meets a number that the
  // system has given away again.
  shutdown(listener, SHUT_RDWR);
  acceptor.join();
  for (const int connection : connections) shutdown(connection, SHUT_RDWR);
  for (std::thread& server : servers) server.join();
  for (const int connection : connections) close(connection);
  close(listener);
}

std::vector<WebServer::Request> WebServer::getRequests() const {
  const std::lock_guard locked(requestsLock);
  return requests;
}

void WebServer::acceptAll() {
  for (int connection; (connection = accept4(listener, nullptr, nullptr, SOCK_CLOEXEC)) >= 0;) {
    ++connectionCount;
    connections.push_back(connection);
    servers.emplace_back([this, connection] { serve(connection); });
  }
}

WebServer::Reply WebServer::record(const Request& request) {
  // The lock also covers the answer, which keeps the calls one at a time. The answer must not call
  // getRequests, since it would wait for this same lock.
  const std::lock_guard locked(requestsLock);
  requests.push_back(request);
  return answer(request);
}

void WebServer::serve(int connection) {
  while (const std::optional<Request> request = readRequest(connection)) {
    const Reply reply = record(*request);
    // The thread ends, but the connection stays open until the destructor, so the client goes on
    // waiting.
    if (reply.manner == Reply::STALLS) return;
    // The length announced is that of the whole body: of 10 bytes, BREAKS_OFF sends 5 and then
    // shuts the connection down.
    const size_t sent = reply.manner == Reply::WHOLE ? reply.body.size() : reply.body.size() / 2;
    const std::string text = "HTTP/1.1 " + std::to_string(reply.status) +
                             " \r\nContent-Length: " + std::to_string(reply.body.size()) + "\r\n\r\n" +
                             reply.body.substr(0, sent);
    send(connection, text.data(), text.size(), MSG_NOSIGNAL);
    if (reply.manner == Reply::BREAKS_OFF) shutdown(connection, SHUT_RDWR);
  }
}
