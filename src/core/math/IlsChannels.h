#pragma once

#include <cstdint>

// The glide path frequency that belongs to an ILS localizer's, both in hertz; 0 when it is no localizer
// channel.
std::uint64_t getGlideSlopeFrequency(std::uint64_t localizerFrequency);
