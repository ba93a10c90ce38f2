#pragma once

#include <mutex>
#include <string>
#include <thread>

#include "support/GDL90Device.h"

// A GDL90 receiver on port 4000 in an aircraft that flies lines and turns over the practice region. It moves
// many times faster than it reports. Between two moves it stands still in the air, and is reported there ten
// times a second, as is a second aircraft that flies north of it. It uses none of the program's geometry.
class ScriptedFlight {
 public:
  // Kilometres from the middle of the region, feet and degrees.
  struct Place {
    double east, north, altitude, track;
  };
  static constexpr double kilometresPerDegree = 111.195;
  // The speed and the rate of turn with which the program plans legs for a new aircraft.
  static constexpr double knots = 145, degreesPerSecond = 2.5;
  static constexpr double kilometresPerSecond = knots * 1.852 / 3600;
  // Kilometres along a turn.
  static constexpr double getArc(double degrees) { return degrees / degreesPerSecond * kilometresPerSecond; }

  Place getPlace() const { return state.place; }
  void jumpTo(const Place& place);
  // These two return when the aircraft has arrived. Positive degrees turn to the right.
  void flyStraight(double kilometres, double climbFeet = 0) { fly(kilometres, 0, climbFeet); }
  void turn(double degrees, double climbFeet = 0);

  // The receiver is off at first.
  void switchReceiver(bool isOn) { change(state.isOn, isOn); }
  void relay(const std::string& weatherReport) { change(state.weatherReport, weatherReport); }
  void setClock(int secondsSinceMidnight) { change(state.utc, secondsSinceMidnight); }

 private:
  struct State {
    Place place{};
    double turnRate = 0, climbRate = 0;  // degrees per second, feet per minute
    bool isOn = false;
    std::string weatherReport;
    int utc = 0;
  };

  template <class Value>
  void change(Value& member, const Value& value) {
    const std::lock_guard lock(mutex);
    member = value;
  }
  void fly(double kilometres, double degrees, double climbFeet);
  State readState();
  void sendUntil(std::stop_token stop);

  std::mutex mutex;
  State state;  // only the test's thread writes it
  std::jthread sender{[this](std::stop_token stop) { sendUntil(stop); }};
};
