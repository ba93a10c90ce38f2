#pragma once

#include <string>

// Short texts to the pilot that need no dialog. Each owner has at most one message at a time.
class IMessages {
 public:
  // How important a message is; the highest level shown colours the box.
  enum MESSAGECOLOR { MC_GREEN = 0, MC_GREY = 1, MC_YELLOW = 2, MC_RED = 3 };

  virtual ~IMessages() = default;
  // Shows the owner's message, or replaces the one that it has. A negative time keeps the message until it is
  // removed.
  virtual void setMessage(void* owner, std::wstring text, MESSAGECOLOR level, int milliseconds) = 0;
  // The same for a UTF-8 text.
  void setMessage(void* owner, const std::string& text, MESSAGECOLOR level, int milliseconds);
  virtual void removeMessage(void* owner) = 0;
};
