/*
 * Passes requests to a sending thread and takes its replies back, through two queues under one
 * lock. When no thread can be started, a request turns into a failed reply at once, so that its
 * caller still hears of it.
 */
#include "net/rpc/RequestQueue.h"

void RequestQueue::add(unsigned number, std::string text) {
  const bool hasThread =
      thread.isStarted() || thread.start([this](const std::stop_token& stop) { sendAll(stop); });
  const std::lock_guard locked(queuesLock);
  if (hasThread)
    requests.push_back({number, std::move(text)});
  else
    replies.push_back({number, {"No thread can be started", 0, ""}});
  requestAdded.notify_one();
}

std::optional<RequestQueue::Reply> RequestQueue::takeReply() {
  const std::lock_guard locked(queuesLock);
  if (replies.empty()) return std::nullopt;
  Reply reply = std::move(replies.front());
  replies.pop_front();
  return reply;
}

void RequestQueue::sendAll(const std::stop_token& stop) {
  std::unique_lock locked(queuesLock);
  while (requestAdded.wait(locked, stop, [this] { return !requests.empty(); }) && !stop.stop_requested()) {
    const Request request = std::move(requests.front());
    requests.pop_front();
    // Sending may take long; without the lock, `add` and `takeReply` needn't wait for it.
    locked.unlock();
    HttpReply reply = sender->send(request.text, stop);
    locked.lock();
    replies.push_back({request.number, std::move(reply)});
  }
}
