/*
 * Checks the pairing of localizer frequencies with glide path frequencies, both in Hz, where 0
 * stands for a frequency without a partner.
 */
#include <gtest/gtest.h>

#include <set>

#include "core/math/IlsChannels.h"

namespace {

TEST(IlsChannels, EachLocalizerHasAGlidePathOfItsOwn) {
  std::set<std::uint64_t> glidePaths;
  for (std::uint64_t kHz = 108000; kHz <= 118000; ++kHz)
    if (const std::uint64_t frequency = getGlideSlopeFrequency(kHz * 1000)) glidePaths.insert(frequency);
  // The band holds 40 channels, 150 kHz apart.
  EXPECT_EQ(glidePaths.size(), 40u);
  EXPECT_EQ(*glidePaths.begin(), 329150000u);
  EXPECT_EQ(*glidePaths.rbegin(), 335000000u);
  for (const std::uint64_t frequency : glidePaths) EXPECT_EQ((frequency - 329150000) % 150000, 0u);
}

TEST(IlsChannels, PairsKnownInstallations) {
  // The 999 Hz beyond the full kilohertz don't change the channel, while 108.2 MHz below isn't a
  // localizer channel at all.
  EXPECT_EQ(getGlideSlopeFrequency(108100999), 334700000u);
  EXPECT_EQ(getGlideSlopeFrequency(109500000), 332600000u);
  EXPECT_EQ(getGlideSlopeFrequency(110300000), 335000000u);
  EXPECT_EQ(getGlideSlopeFrequency(111950000), 330950000u);
  EXPECT_EQ(getGlideSlopeFrequency(108200000), 0u);
}

}  // namespace
