#pragma once

#include <optional>
#include <vector>

#include "infopanels/side/ProfileScale.h"

class IPanelContext;
class IProcedure;

// The handles at the ends of the legs in one profile. The pilot drags one up or down to give its leg an
// altitude, and aside to take it away. Only a finished gesture changes the plan, which ends the profile.
class AltitudeHandles {
 public:
  struct Handle {
    irr::core::vector2df point;
    std::optional<double> altitude;  // metres; none where the leg has none of its own
  };

  explicit AltitudeHandles(IPanelContext& context);

  int getSize() const { return size; }
  // As they are to be drawn now.
  std::vector<Handle> list(const PointCall& profile, const ProfileScale& scale) const;

  void press(const PointCall& profile, const ProfileScale& scale, irr::core::vector2di finger);
  void move(const PointCall& profile, const ProfileScale& scale, irr::core::vector2di finger);
  // True when that has changed the plan.
  bool release(const PointCall& profile);
  void letGo() { held.reset(); }

 private:
  struct Held {
    std::size_t handle;
    irr::core::vector2di pressedAt;
    std::optional<double> draggedTo = std::nullopt;  // metres
  };
  IProcedure& getHeldLeg(const PointCall& profile) const;
  double roundAltitude(double metres) const;
  void setAltitude(IProcedure& leg, std::optional<double> metres);

  IPanelContext& context;
  int size;  // pixels
  std::optional<Held> held;
};
