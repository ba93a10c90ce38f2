#pragma once

#include "app/EventReceiver.h"
#include "gui/EarlyTaps.h"

// Takes a test's taps at once: the test only taps what it has looked for, and needn't wait like a pilot.
class PromptReceiver : public EventReceiver {
 public:
  using EventReceiver::EventReceiver;
  void addSubEventReceiver(irr::IEventReceiver* receiver) override {
    if (!isPrompt || !dynamic_cast<EarlyTaps*>(receiver)) EventReceiver::addSubEventReceiver(receiver);
  }

  bool isPrompt = true;
};
