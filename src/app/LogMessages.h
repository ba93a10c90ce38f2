#pragma once

#include "core/IMessages.h"

// Writes the messages to the pilot to the log, as long as nothing shows them on the screen.
class LogMessages : public IMessages {
 public:
  using IMessages::setMessage;
  void setMessage(void* owner, std::wstring text, MESSAGECOLOR level, int milliseconds) override;
  void removeMessage(void*) override {}
};
