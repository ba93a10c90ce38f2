#include "ahrs/fusion/magnetometer/MagnetometerFit.h"

#include <algorithm>

MagnetometerFit::MagnetometerFit(const std::vector<Vector3>& storedSamples) {
  for (const Vector3& sample : storedSamples) add(sample);
}

void MagnetometerFit::add(const Vector3& reading) {
  constexpr double nothing = 1e-7;  // the earth's field is stronger even in tesla
  if (reading.equals(lastReading, 0) || reading.getLength() < nothing) return;
  lastReading = reading;
  if (!samples.addSample(reading)) return;
  matchCellsToLength();
  if (!sphere.isInsideConsensusSet(reading, getNoise())) fit();
}

void MagnetometerFit::matchCellsToLength() {
  constexpr double largestMismatch = 1.5, cellsPerLength = 5;
  constexpr unsigned mostSamples = 100;
  const std::vector<Vector3> all = getSamples();
  std::vector<double> lengths;
  for (const Vector3& sample : all) lengths.push_back(sample.getLength());
  const auto median = lengths.begin() + lengths.size() / 2;
  std::ranges::nth_element(lengths, median);
  if (std::max(*median, usualLength) < largestMismatch * std::min(*median, usualLength)) return;
  usualLength = *median;
  samples = Ransac(usualLength / cellsPerLength, mostSamples);
  for (const Vector3& sample : all) samples.addSample(sample);
}

void MagnetometerFit::fit() {
  constexpr unsigned attempts = 100;
  constexpr int rounds = 4;
  constexpr double leastAgreement = 0.6;  // of the samples
  constexpr double leastRadius = 0.3;    // in usual lengths: a smaller sphere is the noise around one reading
  constexpr double largestDoubt = 0.04;  // in radii: some 5 degrees of heading
  SphereModel found;
  if (samples.detectModel(found, getNoise(), attempts).empty()) return;

  const std::vector<Vector3> all = getSamples();
  std::vector<Vector3> agreeing;
  double doubt = 0;
  for (int round = 0; round < rounds; ++round) {
    agreeing.clear();
    std::ranges::copy_if(all, std::back_inserter(agreeing), [&](const Vector3& sample) {
      return found.isInsideConsensusSet(sample, getNoise());
    });
    doubt = found.settle(agreeing);
  }
  const bool isCertain = doubt < largestDoubt * found.radius && agreeing.size() > leastAgreement * all.size();
  if (!isCertain || found.radius < leastRadius * usualLength) return;
  sphere = found;
  offset = -sphere.centre;
}
