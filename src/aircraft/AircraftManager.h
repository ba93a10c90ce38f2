#pragma once

#include <functional>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "aircraft/Aircraft.h"

// The pilot's aircraft, the one that he flies, and their file. Changes count at once, and last only when they
// are saved. Ask for an aircraft whenever you need it: pointers end with the next change. Main thread only.
class AircraftManager {
 public:
  explicit AircraftManager(std::string path);

  int getAircraftCount() const { return int(profiles.size()); }
  // Null where there is none of that index.
  Aircraft* getAircraft(int index);
  int getCurrentAircraftIndex() const { return current; }
  // Null without one.
  Aircraft* getCurrentAircraft() { return getAircraft(current); }
  // Called now, and whenever the current aircraft may be another or described anew.
  void setListener(std::function<void(const Aircraft*)> onCurrentChanged);

  void setCurrentAircraftIndex(int index);
  // It becomes the current one. Gives its index.
  int addAircraft(Aircraft aircraft);
  void replaceAircraft(int index, Aircraft aircraft);
  // The first one becomes current.
  void removeAircraft(int index);

  // False when the file couldn't be written, or would lose aircraft that couldn't be read. A file that
  // held more than the aircraft that were read is copied before it is replaced.
  bool saveAircrafts();
  // Where that copy lies, for the pilot: it is told once.
  std::optional<std::string> takeKeptCopy() { return std::exchange(keptCopy, std::nullopt); }
  // Forgets what wasn't saved.
  void reload();

 private:
  std::string path;
  std::vector<Aircraft> profiles;
  static constexpr int none = -1;
  int current = none;
  bool wasReadable = false;
  bool holdsOtherText = false;  // than those aircraft
  std::optional<std::string> keptCopy;
  std::function<void(const Aircraft*)> listener = [](const Aircraft*) {};
};
