/*
 * Keeps the last event of each joystick and the time when its content last changed.
 */
#include "app/JoystickStates.h"

#include <algorithm>

#include "core/time/Timing.h"

JoystickStates::JoystickStates(const irr::core::array<irr::SJoystickInfo>& found) {
  // Until the first event the status is all zero, and the time of change is that of construction.
  for (irr::u32 i = 0; i < found.size(); ++i)
    joysticks.push_back({found[i], {}, std::uint32_t(getMilliSecs())});
}

void JoystickStates::update(const irr::SEvent::SJoystickEvent& event) {
  for (Joystick& joystick : joysticks) {
    // Joysticks are matched by the engine's number, which need not be the index in this list.
    if (joystick.info.Joystick != event.Joystick) continue;
    // The comparison needs the old status, so it must come before the assignment. An event that
    // repeats the state leaves the time as it is.
    if (!areStatesEqual(&joystick.status, &event)) joystick.changeTime = std::uint32_t(getMilliSecs());
    joystick.status = event;
    return;
  }
}

bool areStatesEqual(const irr::SEvent::SJoystickEvent* a, const irr::SEvent::SJoystickEvent* b) {
  return a->ButtonStates == b->ButtonStates && a->POV == b->POV && a->Joystick == b->Joystick &&
         std::equal(std::begin(a->Axis), std::end(a->Axis), std::begin(b->Axis));
}
