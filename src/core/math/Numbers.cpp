/*
 * Divides integers with defined results for a zero divisor and for the lowest number, and
 * evaluates a bell curve.
 */
#include "core/math/Numbers.h"

#include <cmath>

unsigned long long divMod(unsigned long long a, unsigned long long b, unsigned long long* remainder) {
  // Returns before the remainder is written, so the caller's variable keeps its value; the signed
  // version stores 0 instead.
  if (b == 0) return 0;
  if (remainder) *remainder = a % b;
  return a / b;
}

// Works also for the lowest number, whose magnitude doesn't fit into a signed one.
static unsigned long long magnitude(long long value) {
  const auto bits = static_cast<unsigned long long>(value);
  return value < 0 ? 0 - bits : bits;
}

long long divMod(long long a, long long b, long long* remainder) {
  unsigned long long rest = 0;
  // -7 divided by 2 is worked out as 7 / 2 = 3, rest 1, and returned as -3 with the remainder 1.
  const unsigned long long quotient = divMod(magnitude(a), magnitude(b), &rest);
  if (remainder) *remainder = static_cast<long long>(rest);
  const bool isNegative = (a < 0) != (b < 0);
  return static_cast<long long>(isNegative ? 0 - quotient : quotient);
}

double gauss(double x, double sigma) {
  // Sigma must not be 0. At x = sigma the result is about 0.607.
  const double distance = x / sigma;
  return std::exp(-0.5 * distance * distance);
}
