#pragma once

#include <optional>

#include "map3d/pfd/FreeRoom.h"
#include "map3d/pfd/PitchLadder.h"
#include "map3d/pfd/TrackTape.h"

struct Clearance;

// All that a 3D view draws over its scene in one frame. The instruments reserve their places before the scene
// is drawn, and the scene's texts get the remaining room.
class Instruments {
 public:
  // `cockpit` is null for a view from outside.
  Instruments(const Pfd& pfd, const Camera* cockpit);

  FreeRoom& getFreeRoom() { return room; }
  void draw(const Clearance& clearance, std::optional<double> turnRate) const;
  // The areas that messages should leave visible. Vital are speed, heights and the aircraft symbol; useful
  // are the way ahead and the track.
  const std::vector<irr::core::recti>& getVitalAreas() const { return vital.getTaken(); }
  std::vector<irr::core::recti> getUsefulAreas() const;

 private:
  const Pfd& pfd;
  bool isFromCockpit;
  FreeRoom vital, room;
  TrackTape track;
  std::optional<PitchLadder> ladder;
};
