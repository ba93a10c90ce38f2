/*
 * Follows the charge and the power state that the system publishes as small text files, and turns
 * changes into messages and a charge speed. `update` runs the steps at most once a second: it
 * keeps the old values, reads new ones, records the fill, and then compares old with new. The
 * copies must be taken before `read`, or no change would ever be reported.
 */
#include "sensors/manager/BatteryMonitor.h"

#include <cmath>
#include <fstream>
#include <utility>

#include "core/IMessages.h"
#include "core/text/Strings.h"

static constexpr int untilRemoved = -1;

// The first line of the file in the first battery that has it.
static std::optional<std::string> readBatteryFile(const std::string& powerFolder, const char* name) {
  // A battery without the file, or with an empty one, is passed over, since `getline` fails on
  // both.
  for (const char* battery : {"BAT0/", "BAT1/", "CMB1/", "CMB0/"}) {
    std::ifstream file(powerFolder + battery + name);
    std::string line;
    if (file && std::getline(file, line)) return line;
  }
  return std::nullopt;
}

BatteryMonitor::BatteryMonitor(IMessages& messages, double now, std::string powerFolder)
    : messages(messages), powerFolder(std::move(powerFolder)), lastReading(now) {}

void BatteryMonitor::update(double now) {
  // Counted from the last actual reading, so a long pause leads to one reading and not to several
  // in a row.
  if (now - lastReading <= 1) return;
  lastReading = now;
  const State stateBefore = state;
  const double fillBefore = fill;
  read();
  addMeasurement(now);
  reportPower(stateBefore);
  reportFill(fillBefore);
}

void BatteryMonitor::read() {
  // The file holds percent: 87 becomes 0.87. When no battery has the file, the previous fill
  // stays.
  if (const auto capacity = readBatteryFile(powerFolder, "capacity"))
    fill = convertStringTo<double>(*capacity) / 100;
  // Every other text, such as "Full" or "Not charging", counts as external power.
  if (const auto status = readBatteryFile(powerFolder, "status"))
    state = *status == "Discharging" ? DISCHARGING : EXTERNAL_POWER;
}

void BatteryMonitor::addMeasurement(double now) {
  constexpr double spacing = 1, smoothing = 3;  // seconds
  constexpr double leastChange = 0.0001;
  if (fills) {
    // Equal readings aren't stored. A step of one percent is 0.01, far above the limit, which only
    // absorbs rounding.
    if (std::abs(fills->getLastValue() - fill) > leastChange) fills->addSample(fill, now);
  } else if (fill > 0) {
    // The list of slopes begins so long ago that its first value has no weight.
    auto slopes =
        std::make_unique<SampleList<double>>(0, now - 1000 * smoothing, nullptr, nullptr, spacing, smoothing);
    fills.emplace(fill, now, nullptr, std::move(slopes), spacing, smoothing);
  }
}

bool BatteryMonitor::getChargeSpeed(double& speed) const {
  // A single sample shows no change yet, so there is no slope to tell.
  if (!fills || fills->getCount() < 2) return false;
  speed = fills->getDerivative()->getBlurredValue();
  return true;
}

double BatteryMonitor::getLastMeasurementTime() const { return fills ? fills->getLastTime() : 0; }

// The owner of each message is the member that it tells of, so that both messages can stand together.

void BatteryMonitor::reportPower(State before) {
  // Starting on battery power goes from NOT_FOUND to DISCHARGING and raises no message, because
  // nothing was lost.
  if (before == EXTERNAL_POWER && state != EXTERNAL_POWER)
    messages.setMessage(&state, "\nExternal power lost.\n", IMessages::MC_RED, untilRemoved);
  if (before != EXTERNAL_POWER && state == EXTERNAL_POWER) messages.removeMessage(&state);
}

void BatteryMonitor::reportFill(double before) {
  constexpr double low = 0.15, reportedChange = 0.005;
  // A fill of exactly 15 % already counts as low. As `fill` starts at 0, a first reading of 10 %
  // is a change too and is reported at once.
  if (state == NOT_FOUND || fill > low || std::abs(fill - before) <= reportedChange) return;
  // Adding 0.5 rounds: 0.29 * 100 comes out slightly below 29 and would otherwise be cut to 28.
  const std::string percent = convertToString(static_cast<int>(fill * 100 + 0.5));
  messages.setMessage(&fill, "\nLow Battery: " + percent + "%\n", IMessages::MC_RED, untilRemoved);
}
