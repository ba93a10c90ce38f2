#pragma once

#include <fstream>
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
    write(textOf(value, index), flags, index);
  }

  // Logs through the global logger; does nothing while there is none.
  template <class T>
  static void logGlobal(const T& value, int flags, int index) {
    writeGlobal(textOf(value, index), flags, index);
  }

  // Starts an empty file and returns its index. Its floating-point numbers have six decimals.
  int createAdditionalLogFile(const std::string& path);

 private:
  template <class T>
  static std::string textOf(const T& value, int index) {
    std::ostringstream text;
    if (index > 0) text << std::fixed;
    text << value;
    return text.str();
  }
  static void writeGlobal(const std::string& text, int flags, int index);
  void write(const std::string& text, int flags, int index);
  void writeLocked(const std::string& text, int flags, int index);

  std::vector<std::ofstream> streams;
};

// The global logger; null before it exists and after it is gone. Only for the thread that owns it.
extern Logger* logger;

// Logs through the global logger; does nothing while there is none. Safe in threads that outlive the logger.
template <class T>
void writeLog(const T& value, int flags = Logger::BOTH, int index = 0) {
  Logger::logGlobal(value, flags, index);
}

// Writes a line to standard output; nothing for an empty text.
void logStringConsole(const std::string& text);
