/*
 * Converts a UTF-8 text and hands it to the wide-string overload.
 */
#include "core/IMessages.h"

#include "core/text/Strings.h"

void IMessages::setMessage(void* owner, const std::string& text, MESSAGECOLOR level, int milliseconds) {
  setMessage(owner, convertUtf8ToWString(text), level, milliseconds);
}
