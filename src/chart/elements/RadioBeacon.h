#pragma once

#include <optional>
#include <string>

#include "chart/elements/NavigationPoint.h"

// What VORs and NDBs share.
class RadioBeacon : public NavigationPoint {
 public:
  int getSearchNameCount() const override { return 2; }
  std::string getSearchName(int i) const override { return i == 0 ? Ident : Name; }

  std::string Name = "unnamed";
  std::optional<float> magneticVariation;  // degrees

  // What files hold when there is no variation. Any number far below a true variation counts as none, too.
  static constexpr float noVariation = -2000;

 protected:
  void dropImpossibleVariation() {
    if (magneticVariation && !(*magneticVariation >= noVariation / 2)) magneticVariation.reset();
  }
  void mergeBeacon(const RadioBeacon& other) {
    mergeRemarksAndUsage(other);
    if (Name.empty()) Name = other.Name;
    if (!magneticVariation) magneticVariation = other.magneticVariation;
  }
};
