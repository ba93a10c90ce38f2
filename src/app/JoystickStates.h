#pragma once

#include <cstdint>
#include <vector>

#include "engine/Engine.h"

// The joysticks that the device found, with the last state of each.
class JoystickStates {
 public:
  JoystickStates() = default;
  explicit JoystickStates(const irr::core::array<irr::SJoystickInfo>& found);

  // An event of an unknown joystick is ignored.
  void update(const irr::SEvent::SJoystickEvent& event);

  int getJoystickCount() const { return int(joysticks.size()); }
  const irr::SJoystickInfo& getJoystickInfo(int index) const { return joysticks[index].info; }
  const irr::SEvent::SJoystickEvent& getJoystickStatus(int index) const { return joysticks[index].status; }
  // The time of the last change of the state, in milliseconds.
  std::uint32_t getLastJoystickUpdateTime(int index) const { return joysticks[index].changeTime; }

 private:
  struct Joystick {
    irr::SJoystickInfo info;
    irr::SEvent::SJoystickEvent status;
    std::uint32_t changeTime;
  };
  std::vector<Joystick> joysticks;
};

bool areStatesEqual(const irr::SEvent::SJoystickEvent* a, const irr::SEvent::SJoystickEvent* b);
