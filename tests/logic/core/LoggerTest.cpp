/*
 * Checks what a Logger writes to its files and to the console, and that writeLog() may be called
 * before, during and after its life. A new Logger is reachable through the global pointer logger,
 * which is null again once it has gone.
 */
#include <gtest/gtest.h>

#include <optional>
#include <thread>

#include "core/Logger.h"
#include "support/TempFolder.h"

namespace {

TEST(Logger, WritesTheFileAsItIsAndTheConsoleInLines) {
  const TempFolder folder;
  const std::string home = folder.path().string() + "/";
  writeFile(folder / "log.txt", "of the last run");
  testing::internal::CaptureStdout();
  writeLog("nobody listens");
  {
    Logger log(folder.path().string());
    EXPECT_EQ(logger, &log);
    log.log(42);
    // The console ends an entry with a new line unless it has one and skips an empty entry; the
    // file gets the bare text.
    log.log("", Logger::CONSOLE);
    log.log("file", Logger::FILE);
    writeLog(std::string("line\n"), Logger::CONSOLE);
    const int extra = log.createAdditionalLogFile(folder / "extra.txt");
    log.log(0.5, Logger::FILE, extra);
    log.log(0.5, Logger::FILE);
    log.log("into no file", Logger::FILE, extra + 1);
    EXPECT_EQ(readFile(folder / "log.txt"), home + "42file0.5");  // complete even if the program ended now
  }
  EXPECT_EQ(logger, nullptr);
  EXPECT_EQ(testing::internal::GetCapturedStdout(), home + "\n42\nline\n");
  EXPECT_EQ(readFile(folder / "extra.txt"), "0.500000");
}

TEST(Logger, ThreadsMayWriteWhileItEnds) {
  const TempFolder folder;
  testing::internal::CaptureStdout();
  std::optional<Logger> log(folder.path().string());
  {
    // The wait for 10000 bytes makes sure that threads are writing when the log goes. They are
    // stopped and joined at the end of this block, after the reset.
    std::vector<std::jthread> threads;
    for (int i = 0; i < 4; ++i)
      threads.emplace_back([](const std::stop_token& stop) {
        while (!stop.stop_requested()) writeLog("entry\n", Logger::FILE);
      });
    while (std::filesystem::file_size(folder / "log.txt") < 10000) std::this_thread::yield();
    log.reset();
  }
  testing::internal::GetCapturedStdout();

  std::string text = readFile(folder / "log.txt").substr(folder.path().string().size() + 1);
  while (text.starts_with("entry\n")) text.erase(0, 6);
  EXPECT_EQ(text, "");
}

}  // namespace
