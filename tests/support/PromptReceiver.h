#pragma once

#include "app/EventReceiver.h"

// Takes a test's taps at once: the test only taps what it has looked for, and needn't wait like a pilot.
class PromptReceiver : public EventReceiver {
 public:
  using EventReceiver::EventReceiver;
  bool OnEvent(const irr::SEvent& event) override {
    return (isPrompt && event.EventType == irr::EET_USER_EVENT) || EventReceiver::OnEvent(event);
  }

  bool isPrompt = true;
};
