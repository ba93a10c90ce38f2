#pragma once

#include <string>

// The screen on which the pilot watches a long computation. This base class shows nothing.
class IProgressScreen {
 public:
  virtual ~IProgressScreen() = default;
  // Shows one frame with only the text.
  virtual void showState(const std::wstring& /*text*/) {}
  // Shows the text and the progress, from 0 to 1. True when the pilot has cancelled the work.
  virtual bool renderAll(const std::wstring& /*text*/, double /*fraction*/) { return false; }
};
