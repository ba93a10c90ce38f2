#pragma once

#include <string>

// Where a long work says how far it has come.
class IProgressOutput {
 public:
  virtual ~IProgressOutput() = default;
  // The finished share goes from 0 to 1.
  virtual void putOutProgress(const std::wstring& text, double fraction) = 0;
};
