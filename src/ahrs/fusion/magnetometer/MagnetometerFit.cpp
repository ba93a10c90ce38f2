#include "ahrs/fusion/magnetometer/MagnetometerFit.h"

#include <algorithm>

MagnetometerFit::MagnetometerFit(const std::vector<Vector3>& storedSamples) {
  sortIntoCells(storedSamples);
  fit();
}

void MagnetometerFit::add(const Vector3& reading) {
  if (reading.equals(lastReading, 0)) return;
  lastReading = reading;
  if (!samples.addSample(reading)) return;
  sortIntoCells(getSamples());
  if (!sphere.isInsideConsensusSet(reading, getNoise())) fit();
}

// Sorts the samples into cells that suit their length, unless the present cells do. The cells' sizes are
// powers of two, so that the next start of the program finds the same ones and loses no sample.
void MagnetometerFit::sortIntoCells(const std::vector<Vector3>& all) {
  constexpr double nothing = 1e-7;  // the earth's field is stronger even in tesla
  constexpr double cellsPerLength = 7, largestMismatch = 0.75;
  constexpr unsigned mostSamples = 100;
  std::vector<double> lengths{0};
  for (const Vector3& sample : all) lengths.push_back(sample.getLength());
  const auto median = lengths.begin() + lengths.size() / 2;
  std::ranges::nth_element(lengths, median);
  if (!(*median > nothing) || std::abs(std::log2(*median / usualLength)) < largestMismatch) return;
  usualLength = std::exp2(std::round(std::log2(*median)));
  samples = Ransac(usualLength / cellsPerLength, mostSamples);
  for (const Vector3& sample : all) samples.addSample(sample);
}

void MagnetometerFit::fit() {
  constexpr unsigned leastSamples = 20, attempts = 100;
  constexpr double leastAgreement = 0.6;  // of the samples
  constexpr double leastRadius = 0.3;    // in usual lengths: a smaller sphere is the noise around one reading
  constexpr double largestDoubt = 0.04;  // in radii: some 5 degrees of heading
  const std::size_t count = getSamples().size();
  SphereModel found;
  if (count < leastSamples || samples.detectModel(found, getNoise(), attempts).empty()) return;

  settle(found);
  const double doubt = settle(found);  // now among the samples that agree with the better sphere
  const bool isCertain = doubt < largestDoubt * found.radius && found.radius > leastRadius * usualLength;
  if (!isCertain || getSamplesOn(found).size() < leastAgreement * count) return;
  sphere = found;
  offset = -sphere.centre;
}

double MagnetometerFit::settle(SphereModel& found) const {
  constexpr int steps = 5;
  const std::vector<Vector3> agreeing = getSamplesOn(found);
  double doubt = 0;
  for (int step = 0; step < steps; ++step) doubt = found.settle(agreeing);
  return doubt;
}

std::vector<Vector3> MagnetometerFit::getSamplesOn(const SphereModel& found) const {
  std::vector<Vector3> all = getSamples();
  std::erase_if(all, [&](const Vector3& sample) { return !found.isInsideConsensusSet(sample, getNoise()); });
  return all;
}
