#pragma once

#include "core/IMessages.h"

// One message to the pilot at a time, which is taken off the screen when this object is deleted.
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
