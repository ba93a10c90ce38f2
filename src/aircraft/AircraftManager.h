#pragma once

#include <functional>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "aircraft/Aircraft.h"

// The list of the pilot's aircraft, which of them he flies, and their file. Changes take effect at once, but
// are lost unless they are saved. Ask for an aircraft whenever you need it: a pointer is only valid until the
// next change. Main thread only.
class AircraftManager {
 public:
  explicit AircraftManager(std::string path);

  int getAircraftCount() const { return int(profiles.size()); }
  // Null when there is no aircraft of that index.
  Aircraft* getAircraft(int index);
  int getCurrentAircraftIndex() const { return current; }
  // Null when no aircraft is current.
  Aircraft* getCurrentAircraft() { return getAircraft(current); }
  // The listener is called at once, and whenever another aircraft becomes current or the current one may have
  // changed.
  void setListener(std::function<void(const Aircraft*)> onCurrentChanged);

  void setCurrentAircraftIndex(int index);
  // The added aircraft becomes the current one. Gives its index.
  int addAircraft(Aircraft aircraft);
  void replaceAircraft(int index, Aircraft aircraft);
  // Afterwards the first aircraft is the current one.
  void removeAircraft(int index);

  // False when the file can't be written, or couldn't be read, so that its aircraft would be lost. A file
  // that holds more than the aircraft that were read from it is copied before it is replaced.
  bool saveAircraft();
  // The path of the copy that saveAircraft has made, to tell the pilot; nothing at the next call.
  std::optional<std::string> takeKeptCopy() { return std::exchange(keptCopy, std::nullopt); }
  // Reads the file again: changes that weren't saved are lost.
  void reload();

 private:
  std::string path;
  std::vector<Aircraft> profiles;
  static constexpr int none = -1;
  int current = none;
  bool wasReadable = false;
  bool holdsOtherText = false;  // the file holds more than the aircraft read from it
  std::optional<std::string> keptCopy;
  std::function<void(const Aircraft*)> listener = [](const Aircraft*) {};
};
