/*
 * Keeps at most one sample in each grid cell and searches them for the model that the largest
 * number support. A new sample goes through `calcId` to its cell, and one for an empty cell may
 * first push another out. The search works on a copy, so it changes the model and the random
 * generator but not the map.
 */
#include "ahrs/fusion/magnetometer/Ransac.h"

#include <algorithm>
#include <numbers>

Ransac::Ransac(double minimumDistance, unsigned maximumCount)
    : minimumDistance(minimumDistance), maximumCount(maximumCount) {}

// Ten bits for each axis. A cell's diagonal is the minimum distance.
unsigned Ransac::calcId(const Vector3& position) const {
  constexpr int cellsPerAxis = 1024;
  const auto indexOf = [&](double component) {
    const double cell = std::fmod(component * std::numbers::sqrt3 / minimumDistance, cellsPerAxis);
    // The cast cuts towards zero, so int(cell) lies between -1023 and 1023, and the added 2047
    // keeps the sum positive before the remainder: 3 gives 2050 and so 2.
    return unsigned(int(cell) + 2 * cellsPerAxis - 1) % cellsPerAxis;
  };
  return (indexOf(position.X) * cellsPerAxis + indexOf(position.Y)) * cellsPerAxis + indexOf(position.Z);
}

bool Ransac::addSample(const Vector3& sample) {
  if (!std::isfinite(sample.getLength())) return false;
  const unsigned id = calcId(sample);
  const bool isNew = !cells.contains(id);
  if (isNew && !cells.empty() && cells.size() >= maximumCount) makeRoomFor(sample);
  // A repeat in an occupied cell also takes the next number, which makes that cell the youngest.
  cells[id] = {sample, ++arrivals};
  return isNew;
}

void Ransac::makeRoomFor(const Vector3& sample) {
  const auto distanceOf = [&](const auto& cell) { return cell.second.sample.getDistanceFrom(sample); };
  const auto nearest = std::ranges::min_element(cells, {}, distanceOf);
  const auto oldest =
      std::ranges::min_element(cells, {}, [](const auto& cell) { return cell.second.number; });
  cells.erase(distanceOf(*nearest) <= minimumDistance ? nearest : oldest);
}

std::vector<Vector3> Ransac::getMeasurements() const {
  std::vector<Vector3> samples;
  samples.reserve(cells.size());
  for (const auto& [id, cell] : cells) samples.push_back(cell.sample);
  return samples;
}

std::vector<Vector3> Ransac::detectModel(IRansacModel& model, double threshold, unsigned iterations) {
  const std::size_t required = model.getRequiredSamples();
  if (cells.size() < required) return {};
  std::vector<Vector3> samples = getMeasurements(), candidate, best;
  std::ptrdiff_t bestCount = 0;
  for (unsigned i = 0; i < iterations && bestCount < std::ssize(samples); ++i) {
    // Swapping the drawn samples to the front gives a set without repeats and keeps every sample
    // in the list for the count.
    for (std::size_t drawn = 0; drawn < required; ++drawn)
      std::swap(samples[drawn], samples[drawn + random() % (samples.size() - drawn)]);
    candidate.assign(samples.begin(), samples.begin() + required);
    if (!model.calculateParameters(candidate)) continue;
    const auto count = std::ranges::count_if(
        samples, [&](const Vector3& sample) { return model.isInsideConsensusSet(sample, threshold); });
    if (count > bestCount) bestCount = count, best = candidate;
  }
  // The model still holds the last set tried, so it is fitted again to the best.
  if (!best.empty()) model.calculateParameters(best);
  return best;
}
