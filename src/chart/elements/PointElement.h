#pragma once

#include "chart/elements/IChartElement.h"

// An element at one place.
class PointElement : public IChartElement {
 public:
  ChartPosition getPosition() const override { return position; }
  int getOutlinePointCount() const override { return 1; }
  ChartPosition getOutlinePoint(int) const override { return position; }

  ChartPosition position;

 protected:
  // For merging: keeps both texts where they differ.
  static void joinTexts(std::string& own, const std::string& other) {
    if (own != other) own += " " + other;
  }
};
