#pragma once

#include <string>

// Where the pilot watches the terrain's levels being computed. As it stands it shows nothing.
class IRebuildScreen {
 public:
  virtual ~IRebuildScreen() = default;
  // One frame with nothing but the text.
  virtual void showState(const std::wstring& /*text*/) {}
  // True when he has cancelled the work.
  virtual bool renderAll(const std::wstring& /*text*/, double /*fraction*/) { return false; }
};
