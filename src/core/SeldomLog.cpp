#include "core/SeldomLog.h"

#include "core/Logger.h"
#include "core/time/Timing.h"

void SeldomLog::write(const std::string& text) {
  constexpr std::uint64_t pauseMilliseconds = 10000;
  const std::uint64_t now = getMilliSecs();
  if (lastWritten && now - *lastWritten < pauseMilliseconds) return;
  lastWritten = now;
  writeLog(text);
}
