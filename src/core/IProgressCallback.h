#pragma once

// Told of each finished step of a long start-up work.
class IProgressCallback {
 public:
  virtual ~IProgressCallback() = default;
  virtual void nextStep() = 0;
};
