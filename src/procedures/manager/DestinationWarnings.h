#pragma once

#include <string>

class IChart;
class IMessages;
class IProcedure;
struct FlightState;

// The messages for the pilot on the way to an airport: that he is low, and his own reminder before landing.
class DestinationWarnings {
 public:
  explicit DestinationWarnings(IMessages& messages) : messages(messages) {}

  void setReminder(std::wstring text) { reminder = std::move(text); }
  // Call this once a frame, with the current leg. The chart may be null.
  void update(IChart* chart, const IProcedure& leg, const FlightState& state, bool isTaxiing);

 private:
  void warnOfHeight(long feetAbove);
  void remind(long feetAbove, double metresAway);

  IMessages& messages;
  std::wstring reminder;
  bool isReminded = false;  // on this arrival
};
