/*
 * Threads draw job numbers from a shared counter until it reaches the count or the queue is
 * stopped. Meanwhile the calling thread takes turns between `watch` and a wait of at most 50 ms,
 * which ends early with the last job or a stop.
 */
#include "terrain/levels/ParallelPass.h"

#include <atomic>
#include <chrono>
#include <condition_variable>
#include <mutex>
#include <vector>

#include "core/threads/CreateThread.h"

namespace {

// Gives each thread the number of the next job.
class JobQueue {
 public:
  explicit JobQueue(std::size_t count) : count(count) {}

  void work(const std::function<bool(std::size_t)>& job) {
    for (std::size_t index = next++; index < count && !isStopped; index = next++) {
      if (!job(index)) isStopped = true;
      // Counting under the mutex keeps the waiting thread from missing the signal between its test
      // and its sleep.
      const std::lock_guard lock(mutex);
      ++finished;
      progressed.notify_one();
    }
  }
  bool waitForEnd(std::chrono::milliseconds longest) {
    std::unique_lock lock(mutex);
    return progressed.wait_for(lock, longest, [this] { return finished == count || isStopped; });
  }

  std::atomic<std::size_t> finished = 0;
  std::atomic<bool> isStopped = false;

 private:
  const std::size_t count;
  std::atomic<std::size_t> next = 0;
  std::mutex mutex;
  std::condition_variable progressed;
};

}  // namespace

bool runParallelPass(std::size_t count, int mostThreads, const std::function<bool(std::size_t)>& job,
                     const std::function<bool(std::size_t, int)>& watch) {
  constexpr std::chrono::milliseconds pause(50);
  JobQueue queue(count);
  std::vector<std::thread> threads;
  while (threads.size() < std::min<std::size_t>(count, mostThreads)) {
    std::thread thread;
    // If a thread can't be created, the pass goes on with those it has.
    if (!createThread(thread, [&] { queue.work(job); })) break;
    threads.push_back(std::move(thread));
  }
  // Without threads the caller does the jobs itself, and `watch` is called once, after them.
  if (threads.empty()) queue.work(job);
  do {
    if (!watch(queue.finished, int(threads.size()))) queue.isStopped = true;
  } while (!queue.waitForEnd(pause));
  // After a stop, jobs may still be running, and they use the queue and `job` by reference.
  for (std::thread& thread : threads) thread.join();
  return !queue.isStopped;
}
