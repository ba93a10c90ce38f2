/*
 * Turns the exception that std::thread throws when no thread can be started into a false result.
 */
#include "core/threads/CreateThread.h"

#include <system_error>

bool createThread(std::thread& thread, std::function<void()> function) {
  try {
    thread = std::thread(std::move(function));
    return true;
  } catch (const std::system_error&) {
    return false;
  }
}

bool createDetachedThread(std::function<void()> function) {
  std::thread thread;
  if (!createThread(thread, std::move(function))) return false;
  // Destroying a thread object that is still joinable would terminate the program.
  thread.detach();
  return true;
}
