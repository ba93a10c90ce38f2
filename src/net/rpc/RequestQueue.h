#pragma once

#include <condition_variable>
#include <deque>
#include <mutex>

#include "core/threads/StoppableThread.h"
#include "net/rpc/IRequestSender.h"

// Sends requests one after the other on a thread of its own, and keeps the replies. The thread starts with
// the first request, and sleeps while there is none. The destructor breaks off the request that is under way.
class RequestQueue {
 public:
  struct Reply {
    unsigned number;
    HttpReply content;
  };

  explicit RequestQueue(std::unique_ptr<IRequestSender> sender) : sender(std::move(sender)) {}

  void add(unsigned number, std::string text);
  std::optional<Reply> takeReply();

 private:
  struct Request {
    unsigned number;
    std::string text;
  };

  void sendAll(const std::stop_token& stop);

  std::unique_ptr<IRequestSender> sender;  // used only by the thread

  std::mutex queuesLock;
  std::condition_variable_any requestAdded;
  std::deque<Request> requests;
  std::deque<Reply> replies;

  StoppableThread thread;
};
