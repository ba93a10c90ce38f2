/*
 * Finds the glide path frequency by the localizer's place in the 200 kHz raster, and refuses
 * frequencies that are off the raster.
 */
#include "core/math/IlsChannels.h"

#include <iterator>

std::uint64_t getGlideSlopeFrequency(std::uint64_t localizerFrequency) {
  // In kHz: the internationally agreed partners of 108.10, 108.30, ... 111.90 MHz.
  constexpr std::uint64_t glidePaths[] = {334700, 334100, 329900, 330500, 329300, 331400, 332000,
                                          332600, 333200, 333800, 334400, 335000, 329600, 330200,
                                          330800, 331700, 332300, 332900, 333500, 331100};
  constexpr std::uint64_t firstLocalizer = 108100, spacing = 200;
  // Each has a neighbour 50 kHz higher, whose partner is 150 kHz lower.
  constexpr std::uint64_t neighbour = 50, neighbourGlidePath = 150;

  // Parts below 1 kHz are dropped, so 108100999 Hz still counts as 108.10 MHz.
  const std::uint64_t localizer = localizerFrequency / 1000;
  // This must precede the subtraction, which would wrap around in unsigned numbers.
  if (localizer < firstLocalizer) return 0;
  const std::uint64_t channel = (localizer - firstLocalizer) / spacing;
  // 110.35 MHz is 2250 kHz above the first: channel 11, rest 50. Its partner is 335000 - 150 =
  // 334850 kHz. With 108.20 MHz the rest is 100 and the result 0.
  const std::uint64_t rest = (localizer - firstLocalizer) % spacing;
  if (channel >= std::size(glidePaths) || (rest != 0 && rest != neighbour)) return 0;
  return (glidePaths[channel] - (rest ? neighbourGlidePath : 0)) * 1000;
}
