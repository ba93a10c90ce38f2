#pragma once

#include <string>

class IChart;
class IMessages;
class IProcedure;
struct FlightState;

// What the pilot is told on the way to an airport: that he is low, and his own reminder before landing.
class DestinationWarnings {
 public:
  explicit DestinationWarnings(IMessages& messages) : messages(messages) {}

  void setReminder(std::wstring text) { reminder = std::move(text); }
  // Once a frame, with the current leg. The chart may be null.
  void update(IChart* chart, const IProcedure& leg, const FlightState& state);

 private:
  void warnOfHeight(long feetAbove, const FlightState& state);
  void remind(long feetAbove, double metresAway);

  IMessages& messages;
  std::wstring reminder;
  bool isReminded = false;  // on this arrival
};
