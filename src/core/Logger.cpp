/*
 * Writes texts to log files and the console, one thread at a time. A single static mutex covers
 * the streams as well as the global pointer, so writeGlobal finds either a logger that it can use
 * until it has finished, or none.
 */
#include "core/Logger.h"

#include <iostream>
#include <mutex>

Logger* logger = nullptr;

// Not a member: it also guards the end of the logger against threads that still write.
static std::mutex loggerMutex;

Logger::Logger(std::string folder) {
  if (!folder.ends_with('/') && !folder.ends_with('\\')) folder += '/';
  streams.emplace_back(folder + "log.txt");
  {
    const std::lock_guard lock(loggerMutex);
    logger = this;
  }
  // Needs the lock released: write() takes the same mutex, which isn't recursive.
  log(folder);
}

Logger::~Logger() {
  const std::lock_guard lock(loggerMutex);
  // A logger created later may have taken over the pointer, which then stays.
  if (logger == this) logger = nullptr;
}

int Logger::createAdditionalLogFile(const std::string& path) {
  const std::lock_guard lock(loggerMutex);
  streams.emplace_back(path);
  // The first additional file gets 1, since log.txt holds 0.
  return static_cast<int>(streams.size()) - 1;
}

void Logger::write(const std::string& text, int flags, int index) {
  const std::lock_guard lock(loggerMutex);
  writeLocked(text, flags, index);
}

void Logger::writeGlobal(const std::string& text, int flags, int index) {
  const std::lock_guard lock(loggerMutex);
  if (logger) logger->writeLocked(text, flags, index);
}

void Logger::writeLocked(const std::string& text, int flags, int index) {
  // An index without a stream skips the file only; the console still gets the text.
  const bool hasStream = index >= 0 && index < static_cast<int>(streams.size());
  if (flags & FILE && hasStream) streams[index] << text << std::flush;
  if (flags & CONSOLE) logStringConsole(text);
}

void logStringConsole(const std::string& text) {
  if (text.empty()) return;
  std::cout << text;
  if (!text.ends_with('\n')) std::cout << '\n';
  std::cout.flush();
}
