#pragma once

#include <mutex>
#include <string>
#include <thread>

#include "support/GDL90Device.h"

// An aircraft that flies lines and turns over the practice region, many times faster than it says,
// and its GDL90 receiver at port 4000. Between two moves it hangs in the air, and is reported there ten
// times a second. So is another one that flies north of it. Of the program's geometry it knows nothing.
class ScriptedFlight {
 public:
  // Kilometres from the middle of the region, feet and degrees.
  struct Place {
    double east, north, altitude, track;
  };
  static constexpr double kilometresPerDegree = 111.195;
  // Legs are planned so for a new aircraft.
  static constexpr double knots = 145, degreesPerSecond = 2.5;
  static constexpr double kilometresPerSecond = knots * 1.852 / 3600;
  // Kilometres along a turn.
  static constexpr double getArc(double degrees) { return degrees / degreesPerSecond * kilometresPerSecond; }

  Place getPlace() const { return state.place; }
  void jumpTo(const Place& place);
  // These two return when it is done. Positive degrees go to the right.
  void flyStraight(double kilometres, double climbFeet = 0) { fly(kilometres, 0, climbFeet); }
  void turn(double degrees, double climbFeet = 0);

  // It is off at first.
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
