#pragma once

#include <cstdint>

// The frequency of the glide path that belongs to an ILS localizer, both in hertz. 0 when the given frequency
// is no localizer channel.
std::uint64_t getGlideSlopeFrequency(std::uint64_t localizerFrequency);
