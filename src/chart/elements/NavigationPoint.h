#pragma once

#include <string>

#include "chart/elements/PointElement.h"

// What waypoints and radio beacons share.
class NavigationPoint : public PointElement {
 public:
  // The flags of the static record, from bit 0 on.
  enum Flag { HIGH_ALT_USAGE, LOW_ALT_USAGE, USED_BY_AIRWAYS };

  std::string getRemarks() const override { return remarks; }
  bool equals(const IChartElement* other) const override;
  void writeStaticData(StaticRecord& record) const override;

  std::string Ident = "0000";
  std::string remarks;
  bool highAltUsage = false, lowAltUsage = false, usedByAirways = false;

 protected:
  void mergeRemarksAndUsage(const NavigationPoint& other);
};

// Names the form keys of these fields, for a FormReader or a FormWriter.
void layOutNavigationPoint(const auto& form, auto& point) {
  form.position(point.position);
  form.field("Ident", point.Ident);
  form.field("Rem", point.remarks);
  form.field("highAltUsage", point.highAltUsage);
  form.field("lowAltUsage", point.lowAltUsage);
  form.field("usedByAirways", point.usedByAirways);
}
