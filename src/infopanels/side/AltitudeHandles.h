#pragma once

#include <optional>
#include <string>
#include <vector>

#include "infopanels/side/ProfileScale.h"

namespace units {
class UnitConverter;
}
class IPanelContext;
class IProcedure;

// The handles at the ends of the legs in one profile. The pilot drags a handle up or down to give its leg an
// altitude, and aside to take the altitude away. A change of the plan ends the profile, so it comes only at
// the end of the gesture.
class AltitudeHandles {
 public:
  struct Handle {
    irr::core::vector2df point;
    std::optional<double> altitudeMetres;  // none when the leg has no altitude of its own
  };

  explicit AltitudeHandles(IPanelContext& context);

  // What stands beside a handle: its altitude in the pilot's unit, or "Auto".
  static std::wstring describe(std::optional<double> altitudeMetres, const units::UnitConverter& units);

  int getSize() const { return size; }
  // The handles as they are to be drawn now.
  std::vector<Handle> list(const SideProfile& profile, const ProfileScale& scale) const;

  void press(const SideProfile& profile, const ProfileScale& scale, irr::core::vector2di finger);
  void move(const SideProfile& profile, const ProfileScale& scale, irr::core::vector2di finger);
  // Ends the gesture. True when it has changed the plan.
  bool release(const SideProfile& profile);
  void letGo() { held.reset(); }

 private:
  struct Held {
    std::size_t handle;
    irr::core::vector2di pressedAt;
    std::optional<double> draggedTo = std::nullopt;  // metres
  };
  IProcedure& getHeldLeg(const SideProfile& profile) const;
  double roundAltitude(double metres) const;
  void setAltitude(IProcedure& leg, std::optional<double> metres);

  IPanelContext& context;
  int size;  // pixels
  std::optional<Held> held;
};
