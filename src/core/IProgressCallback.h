#pragma once

// Is told of each finished step while the program starts.
class IProgressCallback {
 public:
  virtual ~IProgressCallback() = default;
  virtual void nextStep() = 0;
};
