/*
 * Writes each message to the log as UTF-8 with a line break, whatever its colour or duration.
 */
#include "app/LogMessages.h"

#include "core/Logger.h"
#include "core/text/Strings.h"

void LogMessages::setMessage(void*, std::wstring text, MESSAGECOLOR, int) {
  writeLog(convertWStringToUtf8String(text) + "\n");
}
