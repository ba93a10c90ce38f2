#pragma once

#include "core/IMessages.h"
#include "engine/Engine.h"

// The messages to the pilot: all that stand at a time share one box near the bottom of the panels, in the
// colour of the most important one. A tap on it removes them all.
class PanelMessages : public IMessages {
 public:
  void setMessage(void* owner, std::wstring text, MESSAGECOLOR level, int milliseconds) override;
  using IMessages::setMessage;
  void removeMessage(void* owner) override;

  // While it is off, new messages are dropped.
  void setAcceptMessagesEnabled(bool enabled);
  bool isAcceptMessagesEnabled() const;

  // Rows of the screen that the box leaves free, for texts and windows near the bottom. Each call widens the
  // band; a turned page clears it.
  void updateNonMessageYArea(int top, int bottom);
  void clearNonMessageYArea();
};
