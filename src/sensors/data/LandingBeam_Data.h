#pragma once

#include <cstdio>

#include "sensors/data/FixedSizeRecord.h"

// The two modulations of a landing beam. They are equally strong on its centre line.
class LandingBeam_Data : public FixedSizeRecord<LandingBeam_Data, 8> {
 public:
  explicit LandingBeam_Data(bool isLocalizer) : type(isLocalizer ? LOCALIZER : GLIDESLOPE) {}

  Type getType() const override { return type; }
  void print() const override {
    std::printf("%s data: amplitude90Hz: %f, amplitude150Hz: %f\n",
                type == LOCALIZER ? "Localizer" : "Glideslope", amplitude90Hz, amplitude150Hz);
  }
  auto fields() { return std::tie(amplitude90Hz, amplitude150Hz); }

  float amplitude90Hz = 0, amplitude150Hz = 0;

 private:
  Type type;
};
