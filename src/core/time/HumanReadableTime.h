#pragma once

#include <cstdint>
#include <string>

// A duration as hours, minutes and seconds: "26:03:04", or "1d 02:03:04" when days are shown.
std::wstring getHumanReadableTime(std::uint64_t seconds, bool showDays);
