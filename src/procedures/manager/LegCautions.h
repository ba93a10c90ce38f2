#pragma once

#include <memory>
#include <span>

class IMessages;
class IProcedure;

// Keeps the cautions of the legs still to fly on the screen, until the pilot taps them away or the legs
// change.
class LegCautions {
 public:
  explicit LegCautions(IMessages& messages) : messages(messages) {}

  void show(std::span<const std::unique_ptr<IProcedure>> legs);
  void remove();

 private:
  IMessages& messages;
};
