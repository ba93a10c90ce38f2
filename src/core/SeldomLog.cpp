/*
 * Holds back faults that repeat in a row, and logs the others.
 */
#include "core/SeldomLog.h"

#include "core/Logger.h"

bool SeldomLog::write(const std::string& text, std::uint64_t milliseconds) {
  constexpr std::uint64_t pause = 10000;
  const bool isInRow = lastFault && milliseconds - *lastFault < pause;
  // Faults held back count too: one text repeated every second stays silent throughout.
  lastFault = milliseconds;
  if (isInRow && (text == lastText || milliseconds - lastWritten < pause)) return false;
  lastWritten = milliseconds;
  lastText = text;
  writeLog(text);
  return true;
}
