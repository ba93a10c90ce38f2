#pragma once

#include <fstream>
#include <memory>
#include <mutex>
#include <sstream>
#include <string>
#include <vector>

// Writes texts, as they are, to the log file and to the console. Any thread may log.
class Logger {
 public:
  static constexpr int FILE = 1;
  static constexpr int CONSOLE = 2;
  static constexpr int BOTH = FILE | CONSOLE;

  // Starts an empty log.txt in the folder and becomes the global logger.
  explicit Logger(std::string folder);
  ~Logger();
  Logger(const Logger&) = delete;
  Logger& operator=(const Logger&) = delete;

  // `index` names a file of createAdditionalLogFile; 0 is log.txt.
  template <class T>
  void log(const T& value, int flags = BOTH, int index = 0) {
    std::ostringstream text;
    text << value;
    write(text.str(), flags, index);
  }

  int createAdditionalLogFile(const std::string& name);

 private:
  void write(const std::string& text, int flags, int index);

  std::mutex mutex;
  std::string folder;
  std::vector<std::unique_ptr<std::ofstream>> streams;
};

// The one logger, null before it exists and after it is gone.
extern Logger* logger;

// Logs through the global logger; does nothing while there is none.
template <class T>
void writeLog(const T& value, int flags = Logger::BOTH, int index = 0) {
  if (logger) logger->log(value, flags, index);
}

// Writes a line to standard output; nothing for an empty text.
void logStringConsole(const std::string& text);
