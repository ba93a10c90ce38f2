#include "ahrs/fusion/magnetometer/SphereModel.h"

// The centre lies in the plane that halves each of the three edges from the first sample at right angles.
bool SphereModel::calculateParameters(const std::vector<Vector3>& samples) {
  constexpr double flattest = 1e-6;
  const Vector3 a = samples[1] - samples[0], b = samples[2] - samples[0], c = samples[3] - samples[0];
  const double volume = a.dotProduct(b.crossProduct(c));
  if (!(std::abs(volume) > flattest * a.getLength() * b.getLength() * c.getLength())) return false;
  const Vector3 toCentre = (b.crossProduct(c) * a.getLengthSQ() + c.crossProduct(a) * b.getLengthSQ() +
                            a.crossProduct(b) * c.getLengthSQ()) /
                           (2 * volume);
  centre = samples[0] + toCentre;
  radius = toCentre.getLength();
  return true;
}

// Least squares. Where the centre moves, a sample's distance changes by the part of the step that points at
// it; what all samples have in common is the radius.
double SphereModel::settle(const std::vector<Vector3>& samples) {
  const double share = 1.0 / samples.size();
  Vector3 meanDirection;
  double meanDistance = 0;
  for (const Vector3& sample : samples) {
    meanDirection += directionOf(sample - centre) * share;
    meanDistance += sample.getDistanceFrom(centre) * share;
  }
  Vector3 x, y, z, pull;  // the rows of the equations, and their right sides
  double variance = 0;
  for (const Vector3& sample : samples) {
    const Vector3 direction = directionOf(sample - centre) - meanDirection;
    const double excess = sample.getDistanceFrom(centre) - meanDistance;
    x += direction * direction.X, y += direction * direction.Y, z += direction * direction.Z;
    pull += direction * excess;
    variance += excess * excess * share;
  }
  // The equations' inverse, but for the determinant.
  const Vector3 yz = y.crossProduct(z), zx = z.crossProduct(x), xy = x.crossProduct(y);
  const double determinant = x.dotProduct(yz);
  centre += (yz * pull.X + zx * pull.Y + xy * pull.Z) / determinant;
  radius = meanDistance;

  constexpr double leastNoise = 0.005;  // in radii: no magnetometer is better
  return std::sqrt((yz.X + zx.Y + xy.Z) / determinant * (variance + std::pow(leastNoise * radius, 2)));
}
