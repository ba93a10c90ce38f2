/*
 * Gathers appended bytes in memory and writes them to the file in order. Owner and thread share
 * one Work under its mutex: append only adds to `waiting`, and writeWaiting empties it, called by
 * the thread every two seconds or by finish() in the caller's thread. Once hasFailed is set it
 * stays set, and later bytes are dropped.
 */
#include "core/files/BackgroundFile.h"

#include <fcntl.h>
#include <unistd.h>

#include <cerrno>
#include <chrono>
#include <condition_variable>
#include <mutex>
#include <utility>
#include <vector>

#include "core/files/Files.h"
#include "core/threads/CreateThread.h"

struct BackgroundFile::Work {
  explicit Work(int descriptor) : descriptor(descriptor), hasFailed(descriptor < 0) {}
  // Runs when both the owner and the thread have let go of the Work, so neither loses the
  // descriptor while using it.
  ~Work() {
    if (descriptor >= 0) close(descriptor);
  }

  void run();
  void writeWaiting(std::unique_lock<std::mutex>& lock);

  const int descriptor;
  std::mutex mutex;  // guards all members below
  std::condition_variable changed;
  std::vector<std::byte> waiting;
  bool isWriting = false, isOver = false, hasFailed;
};

void BackgroundFile::Work::run() {
  constexpr std::chrono::seconds pause(2);
  std::unique_lock lock(mutex);
  for (bool isLast = false; !isLast;) {
    // When isOver is set the wait ends early, and one last round writes and synchronizes before
    // the thread ends.
    isLast = changed.wait_for(lock, pause, [this] { return isOver; });
    writeWaiting(lock);
    // Synchronizing can take long; without the lock, append needn't wait for it.
    lock.unlock();
    const bool isSafe =
        fdatasync(descriptor) == 0 || errno == EINVAL;  // EINVAL: this kind of file can't be synchronized
    lock.lock();
    hasFailed |= !isSafe;
  }
}

// Only one thread writes at a time, so that the pieces keep their order.
void BackgroundFile::Work::writeWaiting(std::unique_lock<std::mutex>& lock) {
  changed.wait(lock, [this] { return !isWriting; });
  // Taken only after the wait, so it includes what was appended meanwhile.
  const std::vector<std::byte> bytes = std::exchange(waiting, {});
  if (bytes.empty() || hasFailed) return;
  isWriting = true;
  lock.unlock();
  const bool isWritten = writeAll(descriptor, bytes);
  lock.lock();
  hasFailed |= !isWritten;
  isWriting = false;
  changed.notify_all();
}

BackgroundFile::BackgroundFile(const std::string& path)
    : work(std::make_shared<Work>(open(path.c_str(), O_WRONLY | O_APPEND | O_CLOEXEC))) {
  // Without a thread nothing would be written regularly, so that counts as a failure too.
  if (!work->hasFailed && !createDetachedThread([work = work] { work->run(); })) work->hasFailed = true;
}

BackgroundFile::~BackgroundFile() {
  // Writes the remaining bytes but doesn't wait for the disk; the thread does the last
  // synchronizing.
  finish();
  const std::lock_guard lock(work->mutex);
  work->isOver = true;
  work->changed.notify_all();
}

void BackgroundFile::append(std::span<const std::byte> bytes) {
  constexpr std::size_t mostWaiting = 64 << 20;  // gathers only when the disk hasn't answered for minutes
  const std::lock_guard lock(work->mutex);
  work->hasFailed |= work->waiting.size() + bytes.size() > mostWaiting;
  if (!work->hasFailed) work->waiting.insert(work->waiting.end(), bytes.begin(), bytes.end());
}

void BackgroundFile::finish() {
  std::unique_lock lock(work->mutex);
  work->writeWaiting(lock);
}

bool BackgroundFile::isGood() const {
  const std::lock_guard lock(work->mutex);
  return !work->hasFailed;
}
