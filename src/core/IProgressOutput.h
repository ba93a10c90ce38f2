#pragma once

#include <string>

// Shows the pilot how far a long task has come.
class IProgressOutput {
 public:
  virtual ~IProgressOutput() = default;
  // `fraction` is the finished share, from 0 to 1.
  virtual void putOutProgress(const std::wstring& text, double fraction) = 0;
};
