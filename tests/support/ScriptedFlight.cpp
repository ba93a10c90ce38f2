/*
 * Moves an aircraft on the test's thread while a second thread reports it. Both share one state
 * under a mutex: the flying functions write a place and then pause, and the sending loop copies
 * the state and turns it into messages.
 */
#include "support/ScriptedFlight.h"

#include <cmath>
#include <numbers>

#include "core/time/Timing.h"

static constexpr int millisecondsPerReport = 100;
static constexpr double radiansPerDegree = std::numbers::pi / 180;

void ScriptedFlight::jumpTo(const Place& place) { change(state.place, place); }

// The length comes from the size of the angle, so a left turn has a positive length too; the sign
// only steers.
void ScriptedFlight::turn(double degrees, double climbFeet) {
  fly(getArc(std::abs(degrees)), degrees, climbFeet);
}

// Cuts the way into equal steps of at most 0.2 km. A right turn of 90 degrees takes 36 s of flight
// at 2.5 degrees per second and is 2.69 km long, which gives 14 steps and thus about 1.4 s of
// waiting.
void ScriptedFlight::fly(double kilometres, double degrees, double climbFeet) {
  constexpr double longestStep = 0.2;
  const int steps = int(std::ceil(kilometres / longestStep));
  const double seconds = kilometres / kilometresPerSecond, halfTurn = degrees / steps / 2 * radiansPerDegree;
  // A step in a turn goes straight from one point of the arc to the next, which is a little
  // shorter than the arc. A straight line is taken apart because its half turn of 0 would divide
  // by zero.
  const double chord = kilometres / steps * (degrees == 0 ? 1 : std::sin(halfTurn) / halfTurn);
  change(state.turnRate, degrees / seconds);
  change(state.climbRate, climbFeet / seconds * 60);
  for (int step = 0; step < steps; ++step) {
    const Place from = getPlace();
    // The chord of an arc points along the track at its middle, hence half a step's turn is added.
    const double course = from.track * radiansPerDegree + halfTurn;
    // Adding 360 before fmod keeps the track positive in left turns: 2 - 5 becomes 357.
    jumpTo({from.east + chord * std::sin(course), from.north + chord * std::cos(course),
            from.altitude + climbFeet / steps, std::fmod(from.track + degrees / steps + 360, 360)});
    delay(millisecondsPerReport);
  }
  // The aircraft now stands still, so the reports must show neither bank nor climb.
  change(state.turnRate, 0.0);
  change(state.climbRate, 0.0);
}

// The program doesn't show the heartbeat's time: its clock is that of a Talos fix. This fix has a time, but
// no position.
static Bytes describeClock(int utc) {
  // For example, 45296 seconds are sent as 12, 34 and 56.
  Bytes message = gdl90::talos(0x42, {0, 0, 0, 0, 0});
  message[2] = std::byte(0);
  message[4] = std::byte(utc / 3600);
  message[5] = std::byte(utc / 60 % 60);
  message[6] = std::byte(utc % 60);
  return message;
}

// Gives a copy, so that the lock isn't held while messages are sent.
ScriptedFlight::State ScriptedFlight::readState() {
  const std::lock_guard lock(mutex);
  return state;
}

void ScriptedFlight::sendUntil(std::stop_token stop) {
  constexpr double bankPerTurnRate = 7.3;  // degrees of bank for each degree per second, at this speed
  constexpr double kilometresToTheOther = 14;
  GDL90Device device;
  for (; !stop.stop_requested(); delay(millisecondsPerReport)) {
    const State now = readState();
    if (!now.isOn) continue;
    // The middle of the region lies at longitude and latitude 0, where a degree is equally long in
    // both directions.
    const gdl90::Aircraft own{now.place.east / kilometresPerDegree,
                              now.place.north / kilometresPerDegree,
                              now.place.altitude,
                              knots,
                              now.place.track,
                              now.climbRate};
    const gdl90::Aircraft other{.longitude = own.longitude,
                                .latitude = own.latitude + kilometresToTheOther / kilometresPerDegree,
                                .pressureAltitude = own.pressureAltitude + 500,
                                .groundSpeed = 120,
                                .track = 250,
                                .address = 0x111111,
                                .callSign = "DEKLM"};
    // A turn of 2.5 degrees per second is flown with 18.25 degrees of bank.
    device.fly(own, bankPerTurnRate * now.turnRate);
    device.send({describeClock(now.utc), gdl90::traffic(other)});
    if (!now.weatherReport.empty()) device.send({gdl90::uplink(gdl90::textProduct(now.weatherReport))});
  }
}
