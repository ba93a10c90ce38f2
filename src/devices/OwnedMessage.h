#pragma once

#include "core/IMessages.h"

// A place for one message to the pilot. What stands there goes from the screen with it.
class OwnedMessage {
 public:
  static constexpr int forEver = -1;

  explicit OwnedMessage(IMessages& messages) : messages(messages) {}
  ~OwnedMessage() { messages.removeMessage(this); }
  OwnedMessage(const OwnedMessage&) = delete;
  OwnedMessage& operator=(const OwnedMessage&) = delete;

  void show(std::wstring text, IMessages::MESSAGECOLOR level, int milliseconds) {
    messages.setMessage(this, std::move(text), level, milliseconds);
  }

 private:
  IMessages& messages;
};
